import type { ReactElement } from 'react';
import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Asks or tells the user something in the system's own dialog. Up to three buttons; without any there is an "OK". */
export function showAlert(title: string, message?: string, buttons?: AlertButton[]): void {
  Alert.alert(title, message, buttons);
}

/** Stands at the root; phones draw their alerts themselves. */
export const AlertHost = (): ReactElement | null => null;
