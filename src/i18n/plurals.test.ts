/*
 * Checks the hand-written plural rules against `Intl.PluralRules`, which has to exist where the
 * tests run.
 */
import { supportedLanguages } from './languages';
import { pluralCategory } from './plurals';

test.each(supportedLanguages)('counts in "%s" have the category that CLDR gives them', (language) => {
  // The millions and their neighbours test the Spanish `many`. 0 matters there too: it is
  // divisible by a million, yet its category is `other`.
  const counts = [0, 1, 2, 5, 21, 1.5, -1, 1_000, 999_999, 1_000_000, 1_000_001, 3_000_000];
  const rules = new Intl.PluralRules(language);
  expect(counts.map((count) => pluralCategory(language, count))).toEqual(
    counts.map((count) => rules.select(count)),
  );
});
