import type { Id, Time } from '../../src/core/records/shared.ts';
import type { State } from '../state.ts';
import { HOUR_MS } from '../time.ts';

export const hoursAgo = (state: State, hours: number): Time =>
  new Date(state.startedAt - hours * HOUR_MS).toISOString();
export const daysAgo = (state: State, days: number): Time => hoursAgo(state, days * 24);

/** Adds a copy: tables of seeds are shared by every server of a process, what grows out of them isn't. */
export function plant<Row extends { id: Id }>(rows: Map<string, Row>, row: Row): void {
  if (rows.has(row.id)) throw new Error(`Two seeds have the id ${row.id}.`);
  rows.set(row.id, structuredClone(row));
}
