import { operations } from '../../operations.ts';
import { notFound } from '../../refusals.ts';

/** Generated works, and the pieces that they are made of. */
export const artifacts = operations({
  'GET artifacts/{id}': {
    guests: true,
    answer({ state, params }) {
      const artifact = state.artifacts.get(params.id);
      if (!artifact) throw notFound('This artifact is not here any more.');
      return { data: artifact };
    },
  },
});
