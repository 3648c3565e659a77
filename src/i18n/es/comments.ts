/*
 * Supplies the Spanish texts of the comment views under the same dotted keys as the English table.
 * Placeholders keep their English names inside the Spanish sentences, because the values are
 * matched by name: translating `{{username}}` would leave it unfilled.
 */
import type { Translated } from '../translated';

/**
 * Spanish needs a singular that the English table doesn't have: `showMore_one` gives "Ver 1
 * respuesta más", and the plain `showMore` gives "Ver 3 respuestas más". Both forms belong to one
 * text and should be edited together. The count of replies works in another way, with the separate
 * key `repliesSingular`.
 */
export const comments: Translated<'comments'> = {
  title: 'Comentarios',
  allComments: 'Todos los comentarios ({{count}})',
  replyToInline: 'responde a',
  mentionListTitle: 'Mencionar @',
  pinnedBy: 'Fijado por {{name}}',
  showMore_one: 'Ver {{count}} respuesta más',
  showMore: 'Ver {{count}} respuestas más',
  input: {
    placeholder: 'Añade un comentario...',
    replyTo: 'Respondiendo a @{{username}}',
    send: 'Enviar',
    voice: 'Entrada de voz',
    attach: 'Adjuntar',
    focusComposer: 'Escribir un comentario',
    mention: 'Mencionar',
  },
  actions: {
    reply: 'Responder',
    hide: 'Ocultar',
    like: 'Me gusta',
    pin: 'Fijar',
    unpin: 'Desfijar',
    delete: 'Eliminar',
    report: 'Reportar',
  },
  states: {
    noComments: 'Aún no hay comentarios. ¡Sé el primero!',
    loading: 'Cargando comentarios...',
    pinned: 'Fijado',
    notFound: 'Comentario no encontrado',
    focusUnavailable: 'Ese comentario ya no está disponible',
    error: 'No se pudieron cargar los comentarios',
  },
  errors: {
    sendFailed: 'No se pudo enviar tu comentario.',
    deleteFailed: 'No se pudo eliminar tu comentario.',
    parentCommentGone: 'Este comentario se eliminó. Actualizando…',
  },
  replyQuote: {
    deleted: 'comentario eliminado',
    deletedBody: 'Este comentario ya no está disponible',
    empty: 'Sin texto',
  },
  count: {
    replies: '{{count}} respuestas',
    repliesSingular: '1 respuesta',
  },
  report: {
    confirmTitle: '¿Reportar este comentario?',
  },
};
