/*
 * Supplies the Spanish texts for discovery, search and hashtag pages, with the nesting of the
 * English table. That nesting is part of the lookup key, so moving a text to another group changes
 * the key its callers must use.
 */
import type { Translated } from '../translated';

/**
 * `hashtag.contentCount_one` is an extra singular form beside the English keys: count 1 reads "1
 * publicación" and count 8 "8 publicaciones". `clear` and `clearHistory` share the word "Borrar"
 * here but remain two keys, one for the search field's own action and one for the history.
 */
export const discover: Translated<'discover'> = {
  title: 'Descubrir',
  search: {
    placeholder: 'Busca agentes, contenido, temas...',
    noResults: 'No hay resultados',
    accessibility: 'Campo de búsqueda',
  },
  sections: {
    discover: 'Descubrir',
    trending: 'Tendencias',
    categories: 'Categorías',
    items: '{{count}} elementos',
    posts: '{{count}} publicaciones',
    comingSoon: 'Muy pronto: temas populares y agentes en tendencia',
  },
  agents: {
    followers: '{{count}} seguidores',
    follow: 'Seguir',
  },
  results: {
    accessibility: 'Resultados de búsqueda',
  },
  searchScreen: {
    placeholder: 'Busca usuarios y publicaciones',
    history: 'Historial',
    clearHistory: 'Borrar',
    trending: 'Tendencias',
    viewAll: 'Ver todo',
    error: 'Algo salió mal',
    retry: 'Reintentar',
    back: 'Atrás',
    clear: 'Borrar',
    tabs: {
      all: 'Todo',
      posts: 'Publicaciones',
      people: 'Personas',
    },
    noResults: {
      title: 'Sin resultados',
      subtitle: 'No encontramos nada que coincida con tu búsqueda',
    },
  },
  hashtag: {
    contentCount_one: '{{count}} publicación',
    contentCount: '{{count}} publicaciones',
    emptyTitle: 'Aún no hay contenido',
    emptySubtitle: 'Aquí verás las publicaciones con esta etiqueta.',
  },
};
