import { Platform } from 'react-native';

/** Android draws vector text poorly: every gradient text is plain text there. */
export const shouldUseNativeTextFallback = Platform.OS === 'android';
