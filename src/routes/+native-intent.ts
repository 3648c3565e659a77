export { redirectSystemPath } from '@/navigation/links/incomingLinks';
