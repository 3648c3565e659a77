import { fieldsOf, readFirstString, type Fields } from '@/core/format/untyped';
import type { PushNotification } from '@/platform/notifications/push';

/** A push's data comes from outside: whatever isn't of the expected shape counts as empty. */
function readPushData(data: unknown): { merged: Fields; metaData: Fields } {
  const top = fieldsOf(data);
  const merged = { ...top, ...fieldsOf(top.body) };
  try {
    return { merged, metaData: fieldsOf(JSON.parse(firstStringField([merged], ['metaData']) ?? '{}')) };
  } catch {
    return { merged, metaData: {} };
  }
}

/** The first text that isn't blank, trimmed. Every key of a record is tried before the next record. */
function firstStringField(records: readonly Fields[], keys: readonly string[]): string | undefined {
  return readFirstString(...records.flatMap((record) => keys.map((key) => record[key])));
}

export const deeplinkOfPush = (data: unknown): string | undefined =>
  firstStringField([readPushData(data).merged], ['deeplink', 'deepLink']);

export interface BannerContent {
  title: string;
  body: string;
  deeplink?: string;
  avatarUrl?: string;
}

export function bannerContentOf(
  { title, body, data }: Omit<PushNotification, 'identifier'>,
  fallback: Pick<BannerContent, 'title' | 'body'>,
): BannerContent {
  const { merged, metaData } = readPushData(data);
  const find = (...keys: string[]) => firstStringField([merged, metaData], keys);
  return {
    title: title?.trim() || find('title') || fallback.title,
    body: body?.trim() || find('message', 'bodyText', 'preview') || fallback.body,
    deeplink: deeplinkOfPush(data),
    avatarUrl: find('senderAvatarUrl', 'avatarUrl', 'thumbnailUrl', 'image_url'),
  };
}

export function pushNotificationAnalyticsParams(data: unknown) {
  const { merged, metaData } = readPushData(data);
  return {
    has_deeplink: deeplinkOfPush(data) !== undefined,
    preference_type: firstStringField([merged], ['preferenceType']),
    source_type: firstStringField([merged], ['sourceType']),
    source_id: firstStringField([merged], ['sourceId']),
    agent_id: firstStringField([metaData], ['agentId']),
    message_type: firstStringField([metaData], ['rawMessageType']),
  };
}
