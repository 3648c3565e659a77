import { Platform } from 'react-native';

/** Whether a text may be `selectable` where `numberOfLines` cuts it. Android would leave out the "…". */
export const CUT_TEXT_IS_SELECTABLE = Platform.OS !== 'android';
