const MAX_LENGTH = 254;
const MAX_LOCAL_LENGTH = 64;
/** Up to 63 letters, digits and hyphens, with no hyphen at either end. */
const DOMAIN_LABEL = /^[a-z\d]([a-z\d-]{0,61}[a-z\d])?$/i;
/** Dots stand between other characters, one at a time. */
const LOCAL_PART = /^[^\s.]+(\.[^\s.]+)*$/;

export const normalizeEmail = (text: string): string => text.trim().toLowerCase();

export const emailDomain = (text: string): string | undefined => /@([^@]+)$/.exec(normalizeEmail(text))?.[1];

export function isValidEmail(text: string): boolean {
  const address = text.trim();
  const [local = '', domain = '', ...more] = address.split('@');
  const labels = domain.split('.');
  return (
    address.length <= MAX_LENGTH &&
    more.length === 0 &&
    local.length <= MAX_LOCAL_LENGTH &&
    LOCAL_PART.test(local) &&
    labels.length >= 2 &&
    labels.every((label) => DOMAIN_LABEL.test(label))
  );
}
