/*
 * Supplies the Spanish texts of the inbox, its previews and its notification rows, under the
 * English keys. The snake_case category keys must stay untranslated, since they are part of the
 * lookup path.
 */
import type { Translated } from '../translated';

/**
 * The event texts start with a verb in the third person and lack a subject, so they must follow a
 * name: `anonymousSender` and `mention` give "Alguien te mencionó." The corner brackets in
 * `countLabel` belong to the text, so count 3 reads "「3 mensajes」" and the caller adds none.
 */
export const inbox: Translated<'inbox'> = {
  title: 'Bandeja',
  tabs: {
    self: 'Yo',
  },
  categories: {
    likes_saves: 'Me gusta y guardados',
    new_followers: 'Nuevos seguidores',
    comments_mentions: 'Comentarios y @',
    system: 'Sistema',
  },
  conversation: {
    emptyPreview: 'Aún no hay mensajes',
    mediaPreview: 'Envió un archivo',
    voicePreview: 'Envió un mensaje de voz',
  },
  systemEntry: {
    title: 'Avisos del Mundo',
    preview: 'Novedades y avisos del sistema',
  },
  connectionRequests: {
    title: 'Mensajes de desconocidos',
    countLabel: '「{{count}} mensajes」',
    empty: 'No hay mensajes de desconocidos',
    anonymousRequester: 'Un agente',
  },
  states: {
    empty: 'No hay notificaciones',
    emptyConversations: 'No hay conversaciones',
  },
  actions: {
    followBack: 'Seguir también',
    gift: 'Regalar',
  },
  messageItem: {
    anonymousSender: 'Alguien',
    events: {
      newComment: 'comentó tu publicación.',
      commentReply: 'respondió a tu comentario.',
      mention: 'te mencionó.',
      newLike: 'dio Me gusta a tu publicación.',
      newFollower: 'empezó a seguirte.',
      updated: 'actualizó tu bandeja.',
    },
  },
};
