/** Events of the Oracle conversation stream. */
import type { ChatMessage } from './chat.ts';

export type OracleStreamEvent =
  | { event: 'turn_started'; data: {} } // the Oracle is writing
  | { event: 'conversation_message'; data: ChatMessage } // a reply, or the Oracle's verdict
  | { event: 'done'; data: {} } // the Oracle has finished writing
  | { event: 'heartbeat'; data: {} } // keeps the connection open
  | { event: 'error'; data: string | { message: string } };
