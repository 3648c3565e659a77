/** Events of the Oracle conversation stream. */
import type { ChatMessage } from './chat.ts';

export type OracleStreamEvent =
  | { event: 'turn_started'; data: {} } // the Oracle is writing
  | { event: 'conversation_message'; data: ChatMessage } // its verdict is one too
  | { event: 'done'; data: {} } // it has written all it had to say
  | { event: 'heartbeat'; data: {} } // keeps the connection open
  | { event: 'error'; data: string | { message: string } };
