/** "999", "1.3k", "1000.0k"; null if the icon has no count. */
export function formatEngagementCount(count: number | undefined): string | null {
  if (count === undefined || count <= 0) return null;
  return count >= 1000 ? `${(count / 1000).toFixed(1)}k` : String(count);
}
