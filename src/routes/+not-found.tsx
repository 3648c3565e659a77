import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';

/** An address without a page leaves the user where they are; at the start, that is World. */
export default function UnknownPage() {
  const router = useRouter();
  useEffect(() => goBackOrReplace(router), [router]);
  return null;
}
