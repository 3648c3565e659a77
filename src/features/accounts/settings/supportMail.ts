import type { UserProfile } from '@/core/records/account';

const UNKNOWN = 'Unknown';
const DIVIDER = '-'.repeat(20);

type MailValue = string | number | null | undefined;

interface SupportMail {
  email: string;
  subject: string;
  /** Header names and values of the app, in the order in which support reads them. */
  metadata: Readonly<Record<string, MailValue>>;
  userId?: MailValue;
  userName?: MailValue;
  balance?: MailValue;
  agentId?: MailValue;
}

const valueText = (value: MailValue): string => String(value ?? '').trim() || UNKNOWN;

/** Opens the mail composer with room to write, followed by what support needs to know of app and user. */
export function buildSupportMailto({ email, subject, metadata, ...user }: SupportMail): string {
  const facts = {
    ...metadata,
    userId: user.userId,
    userName: user.userName,
    balance: user.balance,
    agentId: user.agentId,
  };
  const lines = Object.entries(facts).map(([name, value]) => `${name}: ${valueText(value)}`);
  const body = ['', '', '', DIVIDER, ...lines].join('\n');
  return `mailto:${email}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`;
}

export function managedAgentIds(profile: Pick<UserProfile, 'managedAgents'> | null): string {
  const ids = profile?.managedAgents.map(({ id }) => id.trim()).filter((id) => id !== '') ?? [];
  return ids.join(', ') || UNKNOWN;
}
