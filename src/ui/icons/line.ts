/** The line icons by the names that the app gives them. One import each: the whole set would weigh on the bundle. */
export { default as ChevronRightIcon } from 'lucide-react-native/icons/chevron-right';
export { default as CopyIcon } from 'lucide-react-native/icons/copy';
export { default as MailIcon } from 'lucide-react-native/icons/mail';
