/** Width divided by height. Used until the picture's shape is known. */
export const TALL_ASPECT = 3 / 4;
const ALLOWED_ASPECTS = [TALL_ASPECT, 1, 4 / 3];

/** The nearest of the three shapes that a picture in a grid may take; the taller one in a tie. */
export const snapToAllowedAspect = (aspect: number): number =>
  ALLOWED_ASPECTS.reduce((best, next) => (Math.abs(next - aspect) < Math.abs(best - aspect) ? next : best));
