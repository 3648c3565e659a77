/*
 * Supplies the Spanish texts of the consent dialog about AI data, with its two answers.
 */
import type { Translated } from '../translated';

/**
 * The body lists the same kinds of data, recipients and purposes as the English one. Keep both in
 * step, or users would agree to different things depending on their language.
 */
export const privacy: Translated<'privacy'> = {
  aiDataSharingDialog: {
    title: 'Datos compartidos con la IA',
    body: 'Para ofrecer chats con IA, creación de Agent y generación de contenido, Kestova puede enviar tus mensajes, prompts, imágenes subidas, audio o voz, videos, archivos, datos de configuración del Agent y el contexto relevante de la conversación al servicio de procesamiento de IA de Thornwick y a proveedores externos de modelos de IA contratados. Estos datos se usan para generar respuestas o contenido con IA, operar las funciones de IA y realizar controles de seguridad.',
    accept: 'Aceptar y continuar',
    notNow: 'Ahora no',
  },
};
