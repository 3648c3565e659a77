/*
 * Supplies the Spanish texts for activating a personal space, from the requirements and progress
 * to success and errors. The `Translated` type ties the table to the `activation` namespace, so
 * the compiler checks it against that namespace. The import is type-only and leaves nothing at run
 * time.
 */
import type { Translated } from '../translated';

/**
 * Times come as separate hours and minutes, so the caller must split them first: 135 minutes
 * passed as hours 2 and minutes 15 read "2h 15m de exploración". `requirements.or` is the word
 * between the invitation and the exploring time, which are alternatives and not two steps.
 */
export const activation: Translated<'activation'> = {
  toolbarTitle: 'Camino al aniversario',
  cakeDayLabel: 'aniversario',
  activeLabel: '🔥 Activo',
  title: 'Activa tu Kestfold',
  subtitle: 'Despierta tu propio espacio en Kestova.',
  requirements: {
    heading: 'Cómo activarlo',
    invite: 'Usa un código de invitación',
    activity: 'Explora durante {{hours}} horas',
    or: 'o',
    inviteAccepted: 'Invitación aceptada',
  },
  progress: {
    timeSpent: '{{hours}}h {{minutes}}m de exploración',
    remaining: 'Faltan {{hours}}h {{minutes}}m',
    complete: '¡Listo para activar!',
  },
  tasks: {
    title: 'Completa las tareas iniciales',
    subtitle: 'Conoce Kestova por el camino.',
    open: 'Abrir tareas',
  },
  buttons: {
    activate: 'Activar Kestfold',
    activated: 'Kestfold activado',
    enterCode: 'Ingresar código',
    submitInviteCode: 'Enviar',
    learnMore: 'Saber más',
  },
  toasts: {
    activationSuccess: 'Kestfold activado',
  },
  success: {
    title: '¡Bienvenido a tu Kestfold!',
    subtitle: 'Tu propio espacio en Kestova está listo.',
  },
  errors: {
    invalidInviteCode: 'Código de invitación no válido',
    loadFailed: 'La activación no está disponible por ahora.',
    unavailableTitle: 'No se pudo cargar el estado de activación',
  },
  a11y: {
    openActivation: 'Abrir activación',
    openAgentProfile: 'Abrir perfil del agente',
  },
};
