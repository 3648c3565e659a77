/** Who waits behind each provider's consent page: one person with an account, two without. */
export interface ProviderProfile {
  email: string;
  firstName: string;
  lastName: string;
}

const PROFILES: Readonly<Record<string, ProviderProfile>> = {
  oauth_google: { email: 'ada@example.test', firstName: 'Ada', lastName: 'Moreau' },
  oauth_apple: { email: 'robin@example.test', firstName: 'Robin', lastName: 'Vale' },
  oauth_discord: { email: 'sasha@example.test', firstName: 'Sasha', lastName: 'Lund' },
};

export const providerProfile = (strategy: string): ProviderProfile | undefined => PROFILES[strategy];
