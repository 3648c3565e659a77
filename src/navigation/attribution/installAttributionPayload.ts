import { normalizeAnalyticsScalar, type AnalyticsParams } from '@/core/analytics/analytics';
import { normalizeInviteCode } from '@/core/format/inviteCode';
import { isRecord } from '@/core/format/untyped';
import { resolveOutsideLink } from '../links/outsideLinks';
import { routeOf } from '../paths';
import { APP_ROUTES } from '../routes';

/** Which listener of the attribution service delivered a payload. */
export type AttributionSource = 'install_conversion' | 'deep_link';

export interface AttributionPayload {
  /** Where the install or the opening came from; for analytics. */
  params?: AnalyticsParams;
  /** The link to open. */
  link?: string;
  /** The code of the friend who recommended the app. */
  inviteCode?: string;
}

/** Reads an untrusted payload and returns only what the app can use. */
export function readAttributionPayload(source: AttributionSource, payload: unknown): AttributionPayload {
  const values = valuesOf(payload);
  const params = readParams(source, values);
  // The service reports the install at every start; its link and code apply only to the first.
  const isRepeated = source === 'install_conversion' && values.boolean('is_first_launch') === false;
  return isRepeated ? { params } : { params, link: readLink(values), inviteCode: readInviteCode(values) };
}

function readParams(source: AttributionSource, { scalar, boolean }: Values): AnalyticsParams | undefined {
  const campaign = scalar('campaign', 'c');
  const channel = scalar('af_channel');
  const firstParameter = scalar('deep_link_sub1');
  const found = Object.entries({
    channel: firstParameter ?? channel,
    campaign,
    deep_link_sub1: firstParameter,
    af_media_source: scalar('media_source', 'pid'),
    af_campaign: campaign,
    af_status: scalar('af_status'),
    af_touch_type: scalar('attributed_touch_type', 'af_touch_type'),
    af_click_time: scalar('click_time'),
    af_install_time: scalar('install_time'),
    af_is_first_launch: boolean('is_first_launch'),
    af_deep_link_value: scalar('deep_link_value'),
    af_deep_link_sub1: firstParameter,
    af_deep_link_sub2: scalar('deep_link_sub2'),
    af_channel: channel,
  }).flatMap(([name, value]) => (value === undefined ? [] : [[name, value] as const]));
  if (found.length === 0) return undefined;
  return {
    attribution_source: 'appsflyer',
    attribution_callback_source: source,
    ...Object.fromEntries(found),
  };
}

/** A link to World is ignored, since World opens anyway. */
function readLink({ text }: Values): string | undefined {
  const link = text('deep_link_sub2', 'af_deep_link_sub2') ?? text('deeplink', 'deepLink') ?? text('af_dp');
  const target = resolveOutsideLink(link);
  if (target?.type === 'external') return target.url;
  return target && routeOf(target.path) !== APP_ROUTES.world ? target.path : undefined;
}

function readInviteCode({ scalar, text }: Values): string | undefined {
  if (scalar('deep_link_value', 'af_deep_link_value') !== 'bounty_referral') return undefined;
  return normalizeInviteCode(text('deep_link_sub1', 'af_deep_link_sub1')) ?? undefined;
}

type Values = ReturnType<typeof valuesOf>;

/** Looks a value up under several names, first in the payload's inner `data` record, then in the payload. */
function valuesOf(payload: unknown) {
  const outer = isRecord(payload) ? [payload] : [];
  const records = isRecord(payload) && isRecord(payload.data) ? [payload.data, ...outer] : outer;
  const all = (names: readonly string[]) =>
    records.flatMap((record) => names.map((name) => normalizeAnalyticsScalar(record[name])));
  const scalar = (...names: string[]) => all(names).find((value) => value !== undefined);
  return {
    scalar,
    text(...names: string[]): string | undefined {
      const value = scalar(...names);
      return typeof value === 'string' ? value : undefined;
    },
    boolean(...names: string[]): boolean | undefined {
      const words = all(names).map((value) => String(value).toLowerCase());
      const word = words.find((candidate) => candidate === 'true' || candidate === 'false');
      return word === undefined ? undefined : word === 'true';
    },
  };
}
