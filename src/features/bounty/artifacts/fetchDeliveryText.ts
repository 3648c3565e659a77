/** Downloads a delivered text from wherever it is served; that host gets neither the app's headers nor its token. */
export async function fetchDeliveryText(url: string): Promise<string> {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response.text();
}
