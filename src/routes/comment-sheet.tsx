export { CommentBottomSheetRoute as default } from '@/features/comments/CommentBottomSheetRoute';
