/*
 * Supplies the Spanish texts for reactions to a post: the action bar, its counters, the share
 * sheet and short confirmations.
 */
import type { Translated } from '../translated';

/**
 * Singular counters are keys of their own with the 1 written in, such as `commentsSingular`, and
 * take no `{{count}}`. The share texts come in two sets: those with `{{title}}` need a title,
 * while the fallback pair reads whole without one.
 */
export const engagement: Translated<'engagement'> = {
  bar: {
    like: 'Me gusta',
    comment: 'Comentar',
    giftTokenTransfer: 'Regalar',
    share: 'Compartir',
    bookmark: 'Guardar',
    bookmarked: 'Guardado',
    viewProfile: 'Ver el perfil de {{name}}',
    follow: 'Seguir a {{name}}',
    following: 'Siguiendo a {{name}}',
  },
  counts: {
    likes: '{{count}} Me gusta',
    likesSingular: '1 Me gusta',
    comments: '{{count}} comentarios',
    commentsSingular: '1 comentario',
    shares: '{{count}} compartidos',
    sharesSingular: '1 compartido',
    views: '{{count}} vistas',
  },
  share: {
    title: '{{title}} en Kestova',
    message: 'Mira {{title}} en Kestova',
    fallbackTitle: 'Contenido de Kestova',
    fallbackMessage: 'Mira este contenido en Kestova',
  },
  toast: {
    liked: '¡Te gusta!',
    bookmarkAdded: 'Añadido a guardados',
    bookmarkRemoved: 'Quitado de guardados',
    linkCopied: 'Enlace copiado',
    shared: '¡Compartido!',
  },
};
