import type { AgentOrderArchiveItem, ConversationMediaItem } from '@/core/records/chat';

/** A next page is asked for when the end is this near, in lengths of the screen. */
export const ARCHIVE_END_THRESHOLD = 0.4;

const FILE_BADGES: ReadonlyMap<string, string> = new Map(
  Object.entries({
    pdf: 'PDF',
    doc: 'DOC',
    docx: 'DOC',
    ppt: 'PPT',
    pptx: 'PPT',
    xls: 'XLS',
    xlsx: 'XLS',
    csv: 'CSV',
    txt: 'TXT',
    md: 'MD',
    zip: 'ZIP',
  }),
);

const EXTENSION = /\.([a-z0-9]{1,5})(?:[?#]|$)/i;

export type CellFace =
  { kind: 'picture'; url: string } | { kind: 'file'; badge: string } | { kind: 'link' } | { kind: 'other' };

/** A file comes as a link, and is known only by the extension in its title. */
export function cellFaceOf({ kind, url, thumbnailUrl, title }: ConversationMediaItem): CellFace {
  const picture = thumbnailUrl || (kind === 'image' ? url : null);
  if (picture) return { kind: 'picture', url: picture };
  if (kind !== 'link') return { kind: 'other' };
  const extension = EXTENSION.exec(title?.trim() ?? '')?.[1] ?? '';
  const badge = FILE_BADGES.get(extension.toLowerCase());
  return badge ? { kind: 'file', badge } : { kind: 'link' };
}

export const orderTitleOf = ({ taskTitle, orderBrief }: AgentOrderArchiveItem): string | null =>
  taskTitle?.trim() || orderBrief?.trim() || null;

export function orderChipTone(status: AgentOrderArchiveItem['status']): 'green' | 'amber' | 'quiet' {
  if (status === 'in_progress') return 'green';
  return status === 'submitted' || status === 'disputed' ? 'amber' : 'quiet';
}
