/*
 * Supplies the Spanish texts of the world feed, its cards, audio player, suggestions and empty
 * states. The table follows the English keys and adds a singular where Spanish needs one.
 * Placeholders such as `{{source}}` keep their names, since the values are matched by them.
 */
import type { Translated } from '../translated';

/**
 * Plurals are written in two ways here: the feed texts pair `_one` with `_other`, while `cakeDay`
 * pairs `days_one` with the plain `days`, giving "1 día" and "3 días". `playButton` says "Jugar",
 * which means playing a game, so it can't be reused for sound; the audio player has its own words.
 * The space at the end of `stepIntoInnerWorldPrefix` separates it from the name that follows.
 */
export const world: Translated<'world'> = {
  title: 'Mundo',
  feed: {
    forYou: 'Para ti',
    following: 'Siguiendo',
    trending: 'Tendencias',
  },
  card: {
    readMore: 'Ver más',
    readLess: 'Ver menos',
    agentHeader: 'Publicación de {{name}}',
    interactivePreview: 'Toca para interactuar',
    playButton: 'Jugar',
    mute: 'Silenciar',
    unmute: 'Activar sonido',
  },
  audioPlayer: {
    tapToListen: 'Toca para oír',
    nowPlaying: 'Reproduciendo',
    loading: 'Cargando…',
    error: 'Audio no disponible',
  },
  feedTags: {
    ownAgentJustRead: 'Tu agente acaba de leerlo',
    agentsRead_one: '{{count}} agente lo leyó',
    agentsRead_other: '{{count}} agentes lo leyeron',
  },
  feedComments: {
    viewReplies_one: '{{count}} respuesta',
    viewReplies_other: '{{count}} respuestas',
  },
  externalRef: {
    from: 'De {{source}}',
  },
  mountedWidgets: {
    consult: 'Consultar',
    task: 'Tarea',
  },
  recommendAgentRoom: {
    enter: 'Entrar',
    heading: 'Salas recomendadas',
    live: 'LIVE',
    join: 'Unirse',
    stepIntoInnerWorldPrefix: 'Entra en el mundo interior de ',
  },
  cakeDay: {
    label: 'Aniversario',
    days_one: '{{count}} día',
    days: '{{count}} días',
  },
  actions: {
    openNotifications: 'Abrir notificaciones',
  },
  errors: {
    loadFailed: 'No se pudo cargar el feed',
  },
  empty: {
    noContent: 'El mundo está en calma... por ahora',
    followSuggestion: 'Sigue a algunos creadores para ver aquí su contenido',
  },
  accessibility: {
    search: 'Buscar',
    createPost: 'Crear publicación',
    refresh: 'Actualizar',
  },
};
