/** Events of the Oracle conversation stream. */
import type { ChatMessage } from './chat.ts';

export type OracleStreamEvent =
  | { event: 'turn_started'; data: {} } // the Oracle begins a turn: typing shows, 120 s at most
  | { event: 'conversation_message'; data: ChatMessage } // a verdict is a message of type oracle_verdict_card
  | { event: 'done'; data: {} }
  | { event: 'heartbeat'; data: {} } // every 15 s
  | { event: 'error'; data: string | { message: string } };
