/** One line of the table. */
export interface Figure {
  name: string;
  value: number;
  unit?: string;
  /** What the value is compared with, in the same unit. */
  beside?: { name: string; value: number };
  /** The highest ratio that is good enough. */
  aim?: number;
}

/**
 * Takes the nearest rank from a sorted copy, without interpolating. For seven values and a share
 * of 0.5, ceil(3.5) - 1 gives index 3, the middle one; for four values it gives index 1, the lower
 * of the middle two. An empty list yields NaN.
 */
export const percentile = (values: readonly number[], share: number): number =>
  values.toSorted((a, b) => a - b)[Math.ceil(values.length * share) - 1] ?? NaN;

/**
 * An empty list gives 0 / 0, so NaN here as well.
 */
export const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

export const median = (values: readonly number[]): number => percentile(values, 0.5);

export const lineOf = (figure: Figure): string => cellsOf(figure).join('  ').trimEnd();

export function tableOf(figures: readonly Figure[]): string {
  const lines = [['', 'Kestova', 'beside', '', 'ratio', 'aim'], ...figures.map(cellsOf)];
  // Rows without a comparison have two cells, so a column they lack counts as width 0.
  const widthOf = (column: number) => Math.max(...lines.map((cells) => cells[column]?.length ?? 0));
  // Words are aligned left and numbers right, in the order of the header's six columns.
  const isText = [true, false, false, true, false, true];
  const padded = (cell: string, column: number) =>
    isText[column] ? cell.padEnd(widthOf(column)) : cell.padStart(widthOf(column));
  return lines.map((cells) => cells.map(padded).join('  ').trimEnd()).join('\n');
}

function cellsOf({ name, value, unit, beside, aim }: Figure): string[] {
  const shown = (amount: number) =>
    unit ? `${amount.toFixed(unit === 'MB' ? 2 : 1)} ${unit}` : String(amount);
  if (!beside) return [name, shown(value)];
  // The aim is held against the unrounded ratio: with an aim of 1.5, a ratio of 1.504 is printed
  // as 1.50 and still MISSED.
  const ratio = value / beside.value;
  const verdict = aim === undefined ? '' : `${aim} ${ratio <= aim ? 'met' : 'MISSED'}`;
  return [name, shown(value), shown(beside.value), beside.name, ratio.toFixed(2), verdict];
}
