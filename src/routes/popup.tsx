export { PopupRoute as default } from '@/shell/popups/PopupRoute';
