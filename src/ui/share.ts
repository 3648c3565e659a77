import {
  canShareFiles,
  shareFile as openFileSheet,
  shareText,
  type ShareFileOptions,
} from '@/platform/linking/share';

interface SharedLink {
  url: string;
  title?: string;
  message?: string;
}

export function buildShareMessage({ url, message, title }: SharedLink): string {
  const lead = message?.trim() || title?.trim();
  return lead ? `${lead}\n${url.trim()}` : url.trim();
}

/** Resolves when the share sheet has been closed. */
export const shareLink = (link: SharedLink): Promise<void> =>
  shareText({ title: link.title?.trim() || undefined, message: buildShareMessage(link) });

/** Resolves to false if files can't be shared here. */
export async function shareFile({ uri, ...options }: ShareFileOptions & { uri: string }): Promise<boolean> {
  if (!(await canShareFiles())) return false;
  await openFileSheet(uri, options);
  return true;
}
