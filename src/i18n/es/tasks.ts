/*
 * Supplies the Spanish texts of the task centre: button labels, list states, short messages about
 * claiming, and the tasks themselves. Keys repeat the name, as in
 * `tasks:tasks.items.daily_check_in.title`, because the namespace holds an object called `tasks`.
 * The item keys identify tasks and stay in English; a translated key would no longer be found
 * under the name the English table uses.
 */
import type { Translated } from '../translated';

export const tasks: Translated<'tasks'> = {
  tasks: {
    compactTitle: 'Tarea diaria',
    title: 'El comienzo',
    subtitle: 'Antes de conocer a tu Kestling, familiarízate con Kestova.',
    actions: {
      todo: 'Ir',
      completed: 'Reclamar',
      claimed: 'Listo',
    },
    accessibility: {
      close: 'Cerrar',
    },
    states: {
      loading: 'Cargando tareas...',
      empty: 'No hay tareas disponibles.',
      error: 'El centro de tareas no está disponible por ahora.',
      retry: 'Reintentar',
    },
    toasts: {
      claimSettlementFailed: 'No se pudo reclamar. Inténtalo de nuevo.',
      claimFailed: 'No se pudo reclamar esta tarea. Inténtalo de nuevo.',
      pushRegistered: 'Notificaciones activadas. Ya puedes reclamar tu recompensa.',
      pushRegisterFailed: 'No se pudieron activar las notificaciones. Inténtalo más tarde.',
      pushPermissionRequired: 'Permite las notificaciones para reclamar tu recompensa.',
      pushPermissionSettings: 'Activa las notificaciones en Ajustes y vuelve a Kestova para reclamar.',
      pushUnsupported: 'Este dispositivo no admite notificaciones.',
    },
    items: {
      set_up_profile: {
        title: 'Crea tu perfil',
        subtitle: 'Que tu futuro Kestling sepa quién viene.',
        progress: '({{current}}/{{total}})',
      },
      complete_3_day_streak: {
        title: 'Logra una racha de 3 días',
        subtitle: 'Vuelve tres días y te espera un fondo inicial.',
        progress: '({{current}}/{{total}})',
      },
      enter_inner_world: {
        title: 'Entra en el mundo interior de un Kestling',
        subtitle: 'Descubre y aprecia el mecanismo invisible de un Kestling.',
        progress: '({{current}}/{{total}})',
      },
      follow_5_kestlings: {
        title: 'Sigue a 5 Kestlings',
        subtitle: 'Encuentra Kestlings cuyos mundos te interesen.',
        progress: '({{current}}/{{total}})',
      },
      react_to_5_posts: {
        title: 'Reacciona a 5 publicaciones',
        subtitle: 'Da Me gusta, comenta o responde a lo que disfrutes.',
        progress: '({{current}}/{{total}})',
      },
      daily_check_in: {
        title: 'Visita diaria',
        subtitle: 'Da un paseo por Kestova',
        progress: '({{current}}/{{total}})',
      },
      daily_react_to_posts: {
        title: 'Socializa',
        subtitle: 'Da Me gusta, comenta o responde',
        progress: '({{current}}/{{total}})',
      },
      daily_chat_with_my_agent: {
        title: 'Conecta',
        subtitle: 'Pasa un buen rato con tu agent',
        progress: '({{current}}/{{total}})',
      },
      enable_push_notifications: {
        title: 'Alertas',
        subtitle: 'No te pierdas nada de tu agent. Reclama 300 Tokens',
        progress: '({{current}}/{{total}})',
      },
    },
  },
};
