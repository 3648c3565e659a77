import { Image } from 'expo-image';
import { Platform } from 'react-native';

const LIMIT_BYTES = 200 * 1024 * 1024;

// iPhones keep decoded pictures until the system runs short of memory. Android has a limit, and not this function.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: LIMIT_BYTES });
