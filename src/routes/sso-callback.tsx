/** A provider's sign-in page returns here in browsers; the provider in the root layout reads the address. */
export default function SsoCallback() {
  return null;
}
