/*
 * Leaves the chat namespace without Chinese texts, which its type accepts.
 */
import type { Translated } from '../translated';

export const chat: Translated<'chat'> = {};
