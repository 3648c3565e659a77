/*
 * Supplies the Spanish texts of a poll, from choosing options and voting to the result and the
 * reasons a vote is refused.
 */
import type { Translated } from '../translated';

/**
 * `{{percent}}` must arrive with its sign, since the text adds none: count 1 and percent "25%"
 * read "1 voto · 25%". In `selectUpTo` and `maxReached` the count is the limit, not the number
 * chosen. Participants and votes are separate values because one person may choose several
 * options.
 */
export const poll: Translated<'poll'> = {
  kicker: 'Encuesta',
  open: 'Abierta',
  result: 'Resultado',
  selected: 'Tu elección',
  selectedCount_one: '{{count}} seleccionada',
  selectedCount: '{{count}} seleccionadas',
  selectOne: 'Elige una opción.',
  selectMultiple: 'Elige una o más opciones.',
  selectUpTo: 'Elige hasta {{count}} opciones.',
  maxReached: 'Puedes elegir hasta {{count}} opciones.',
  openChoiceMedia: 'Abrir el archivo de la opción',
  submit: 'Votar',
  submitting: 'Votando...',
  voteResult_one: '{{count}} voto · {{percent}}',
  voteResult: '{{count}} votos · {{percent}}',
  summary: '{{participants}} participantes · {{votes}} votos en total',
  errors: {
    notStarted: 'Esta encuesta aún no empieza.',
    ended: 'Esta encuesta terminó. Este es el último resultado.',
    alreadyVoted: 'Ya votaste. Este es tu resultado.',
    submitFailed: 'No se pudo enviar tu voto.',
  },
};
