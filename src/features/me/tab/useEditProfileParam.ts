import { useNavigation } from 'expo-router';
import type { NavigationProp } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent } from 'react';
import { useRouteParamValues } from '@/navigation/routeParams';

/** Answers `?editProfile=1` as soon as there is a profile to edit, and removes it, so that it acts once. */
export function useEditProfileParam(hasProfile: boolean, openEditor: () => void): void {
  const navigation = useNavigation<NavigationProp<{ me: { editProfile?: string } }, 'me'>>();
  const isAsked = useRouteParamValues('editProfile').includes('1');
  const answer = useEffectEvent(() => {
    openEditor();
    navigation.setParams({ editProfile: undefined });
  });
  useEffect(() => {
    if (isAsked && hasProfile) answer();
  }, [isAsked, hasProfile]);
}
