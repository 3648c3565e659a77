/*
 * Compares each translation with the English tables: keys and their order, placeholders, line
 * breaks, empty texts and texts left in English. The tables are flattened to pairs of full key and
 * text, and `differences` lists the deviations that are allowed per language. The lists are exact
 * in both directions: an unlisted deviation fails, and so does a listed empty or English text that
 * no longer is one.
 */
import { namespaces, supportedLanguages, type Language } from './languages';
import { tables } from './tables';
import type { StringTable } from './translator';

/** The allowed differences from English. A new English text needs its three translations. */
interface Differences {
  /** Keys left out: the English text or the key without a suffix is used instead. */
  omitted: string[];
  /** Plural pairs that are one key without a suffix. */
  plain: string[];
  /** Keys with an additional singular, which English lacks. */
  singulars: string[];
  /**
   * Placeholders, braces included, that the translation has in addition to the English text, by
   * full key.
   */
  addedPlaceholders: Record<string, string[]>;
  /**
   * Keys whose text is blank, in table order, because the test compares this list unsorted. A text
   * that is blank in English too must also stand in `sameAsEnglish`, as
   * `post:detail.livesWithSuffix` does for Spanish.
   */
  empty: string[];
  /** Names, symbols, labels kept in English, and words that happen to be the same. */
  sameAsEnglish: string[];
}

/**
 * No translation has this key, so each language lists it under `omitted`.
 */
const tooManyCharacters = 'onboarding:profileFlow.errors.tooManyCharacters';

/**
 * Both languages have one form for all counts. For 3 days the lookup tries `aliveDays_other`,
 * which is left out, and then finds `aliveDays`. The keys in `plain` replace an English pair:
 * `alreadyDays_one` and `alreadyDays_other` become `alreadyDays`.
 */
const chineseAndJapanese = {
  omitted: [tooManyCharacters, 'common:agentApp.bounty.aliveDays_other'],
  plain: ['common:kdate.alreadyDays', 'common:kdate.daysToGo', 'common:kdate.dayUnit'],
  singulars: [],
  addedPlaceholders: { 'onboarding:personalityPrompt.hint': ['{{agentName}}'] },
};

/**
 * These texts equal the English ones in all three translations. When one language gets its own
 * wording, the key must move from here to the `sameAsEnglish` lists of the other two. It must not
 * stand in both places, since the lists are joined and a key listed twice would fail.
 */
const sameEverywhere = [
  'common:badge.op',
  'common:badge.kestfolk',
  'common:profile.cake',
  'common:kstore.labels.token',
  'common:kstore.labels.tokenAmount',
  'common:kstore.labels.tokenAmount_one',
  'common:kstore.labels.tokenAmount_other',
  'common:kstore.about.title',
  'common:agentApp.developer',
  'common:agentApp.bounty.livesWith',
  'common:agentApp.bounty.priceTokens',
  'common:agentApp.kestovaInbox.likes',
  'common:agentApp.kestovaInbox.followers',
  'common:agentApp.kestovaInbox.comments',
  'common:kdate.birthdaySetup.title',
  'world:recommendAgentRoom.live',
  'agent:room.title',
  'agent:room.accessibility.liveBadge',
  'agent:room.receipt.moments',
  'me:profile.agents',
  'me:settings.userId',
  'me:settings.debug.unknown',
  'onboarding:profileFlow.date.yearPlaceholder',
  'onboarding:profileFlow.date.monthPlaceholder',
  'onboarding:profileFlow.date.dayPlaceholder',
  'artifact:sections.prompt',
  'artifact:fields.voiceId',
  'auth:auth.entry.google',
  'auth:auth.entry.discord',
  'chat:chat.desktop.comingSoon',
  'wallet:wallet.tokenLabel',
  'wallet:tokenTransfer.amountPlaceholder',
  'bounty:list.platformIssuer',
  'bounty:detail.slots',
  'bounty:detail.faq',
  'bounty:mine.amountTokens',
];

/**
 * The type demands an entry for each language except English, so a new language does not compile
 * without one. A key in `singulars` stands for an added `_one` form: Spanish reads
 * `poll:voteResult_one` for 1 and `poll:voteResult` for 5.
 */
const differences: Record<Exclude<Language, 'en'>, Differences> = {
  zh: {
    ...chineseAndJapanese,
    empty: ['me:authAgreement.suffix'],
    sameAsEnglish: [
      'common:agentApp.bounty.aliveDays',
      'post:composer.mentionAgent',
      'agent:stats.cakeDay',
      'me:authAgreement.suffix',
      'me:settings.debug.buildVersionCode',
      'onboarding:completion.wayToCakeDay',
      'onboarding:completion.effortsToWake',
      'onboarding:completion.landingPass',
      'wallet:tokens.title',
      'bounty:marketplace.tabs.service',
      'bounty:marketplace.tabs.bounty',
      'bounty:marketplace.post',
      'bounty:marketplace.request',
      'bounty:marketplace.service.sold',
      'bounty:mine.title',
      'bounty:mine.peopleTook',
    ],
  },
  es: {
    omitted: [tooManyCharacters],
    plain: [],
    singulars: [
      'world:cakeDay.days',
      'post:composer.mentionCount',
      'comments:showMore',
      'agent:aliveDuration.alive',
      'agent:aliveDuration.deceased',
      'discover:hashtag.contentCount',
      'poll:selectedCount',
      'poll:voteResult',
      'chat:chat.desktop.widgets.cakeDay.dayUnit',
      'chat:chat.archive.deliverables',
      'bounty:list.peopleTook',
      'bounty:list.daysLeft',
      'bounty:detail.cakeDayShort',
      'bounty:mine.peopleTook',
    ],
    addedPlaceholders: {},
    empty: ['post:detail.livesWithSuffix'],
    sameAsEnglish: [
      'common:time.minutesShort',
      'common:time.hoursShort',
      'common:time.daysShort',
      'common:oracleGate.verdict.nameSuffix',
      'common:oracleGate.verdict.success.numberLabel',
      'common:oracleGate.verdict.denied.numberLabel',
      'common:kstore.labels.tokensAmount_one',
      'common:kstore.labels.tokensAmount_other',
      'post:detail.livesWithSuffix',
      'post:composer.addVideo',
      'agent:cakeDayDuration.days',
      'me:settings.desktopWidget',
      'me:settings.desktopWidgetMsg',
      'artifact:sections.blocking',
      'chat:chat.desktop.widgets.live.empty',
      'chat:chat.archive.filters.video',
      'chat:chat.materialUpload.actions.video',
      'chat:chat.materialUpload.actions.audio',
      'wallet:tokens.title',
      'tasks:tasks.items.set_up_profile.progress',
      'tasks:tasks.items.complete_3_day_streak.progress',
      'tasks:tasks.items.enter_inner_world.progress',
      'tasks:tasks.items.follow_5_kestlings.progress',
      'tasks:tasks.items.react_to_5_posts.progress',
      'tasks:tasks.items.daily_check_in.progress',
      'tasks:tasks.items.daily_react_to_posts.progress',
      'tasks:tasks.items.daily_chat_with_my_agent.progress',
      'tasks:tasks.items.enable_push_notifications.progress',
      'bounty:sort.popular_desc',
      'bounty:list.tokens',
      'bounty:list.tokenUnit',
      'bounty:detail.countdown.hours',
      'bounty:detail.countdown.minutes',
      'bounty:confirm.total',
      'bounty:create.thumbnail.uploadSize',
      'bounty:create.advanced.dayUnit',
      'bounty:create.advanced.hourUnit',
      'bounty:orders.review.stages.final.label',
      'bounty:orders.deliverable.kinds.video',
      'bounty:orders.deliverable.kinds.audio',
    ],
  },
  ja: {
    ...chineseAndJapanese,
    empty: ['post:detail.livesWithPrefix'],
    sameAsEnglish: [
      'common:buttons.ok',
      'common:oracleGate.verdict.dear',
      'common:oracleGate.verdict.success.numberLabel',
      'common:oracleGate.verdict.denied.numberLabel',
      'common:kstore.actions.wish',
      'common:agentApp.bounty.aliveDays',
      'agent:stats.cakeDay',
      'agent:actions.wake',
      'me:settings.desktopWidget',
      'me:settings.desktopWidgetMsg',
      'chat:chat.desktop.widgets.live.empty',
      'chat:chat.deceased.wakeAction',
      'bounty:marketplace.tabs.service',
      'bounty:marketplace.tabs.bounty',
      'bounty:marketplace.post',
      'bounty:marketplace.request',
      'bounty:marketplace.service.sold',
      'bounty:mine.title',
    ],
  },
};

/**
 * The key is complete, with namespace and path, such as `poll:errors.ended`.
 */
type Entry = [key: string, text: string];

/**
 * The prefix grows with each level: `poll:` becomes `poll:errors.` for the group, and its leaf
 * gets the key `poll:errors.ended`. The entries keep the order in which the table is written,
 * which the key test relies on.
 */
const entriesOf = (table: StringTable, prefix: string): Entry[] =>
  Object.entries(table).flatMap(([name, node]): Entry[] =>
    typeof node === 'string' ? [[prefix + name, node]] : entriesOf(node, `${prefix}${name}.`),
  );

/**
 * A namespace without a table adds no entries, so its keys turn up as absent in the key test
 * instead of causing an exception here.
 */
const textsOf = (language: Language) =>
  namespaces.flatMap((namespace) => entriesOf(tables[language][namespace] ?? {}, `${namespace}:`));

/**
 * Strips the suffix only at the end of the key: `poll:voteResult_one` gives `poll:voteResult`, and
 * a key without a suffix stays as it is.
 */
const pluralBase = (key: string) => key.replace(/_(one|other)$/, '');
/**
 * The lazy `.*?` ends at the nearest braces, so a text with `{{participants}}` and `{{votes}}`
 * gives two matches and not one long one. The pattern is wider than that of `fill`: `{{ count }}`
 * with spaces is collected too and shows up as a difference, although `fill` would leave it
 * unfilled.
 */
const placeholdersOf = (text: string) => text.match(/{{.*?}}/g) ?? [];
const countLines = (text: string) => text.split('\n').length;

/**
 * A Map keeps the order of insertion, so it serves both for looking up a text and as the expected
 * order of the keys.
 */
const english = new Map(textsOf('en'));
/**
 * Finds the English text that a translated key answers to, even if the key has another plural
 * form. Chinese `common:kdate.alreadyDays` is matched through `alreadyDays_other`, and Spanish
 * `poll:voteResult_one` through its base `poll:voteResult`. `??` is needed because an English text
 * may be empty, and `||` would pass over it. A key with no English counterpart gives an empty text
 * here and is reported by the key test.
 */
const englishOf = (key: string) =>
  english.get(key) ?? english.get(`${key}_other`) ?? english.get(pluralBase(key)) ?? '';

describe.each(supportedLanguages.filter((language) => language !== 'en'))('the "%s" tables', (language) => {
  const { omitted, plain, singulars, addedPlaceholders, empty, sameAsEnglish } = differences[language];
  const texts = textsOf(language);
  // Returns keys rather than a boolean, so that a failing test names the texts concerned. The
  // result keeps the table order.
  const keysWhere = (matches: (text: string, key: string) => boolean) =>
    texts.filter(([key, text]) => matches(text, key)).map(([key]) => key);

  test('have the English keys in the English order', () => {
    // The order of the steps matters. `omitted` is matched against the full English key, so
    // `aliveDays_other` goes while `aliveDays` stays. Then plural pairs shrink to their base, and
    // last the additional singular is put directly before its key.
    const expected = [...english.keys()]
      .filter((key) => !omitted.includes(key))
      .map((key) => (plain.includes(pluralBase(key)) ? pluralBase(key) : key))
      .flatMap((key) => (singulars.includes(key) ? [`${key}_one`, key] : [key]));
    // Both halves of a collapsed pair now have the same name, and the Set keeps the first at its
    // place. The arrays are compared in order, so a key that has merely moved fails as well.
    expect(texts.map(([key]) => key)).toEqual([...new Set(expected)]);
  });

  test('keep the placeholders', () => {
    // Word order differs between languages, so the placeholders are sorted before the comparison:
    // they may change places, but each must occur as often as in English.
    const changed = keysWhere((text, key) => {
      // A singular is measured against the English text it belongs to, so `poll:voteResult_one`
      // must keep the placeholders of `poll:voteResult`, the count included.
      const expected = [...placeholdersOf(englishOf(key)), ...(addedPlaceholders[key] ?? [])];
      return [...placeholdersOf(text)].sort().join() !== expected.sort().join();
    });
    expect(changed).toEqual([]);
  });

  test('keep the line breaks', () => {
    // Only the number of lines has to agree; where a line breaks is up to the translation.
    expect(keysWhere((text, key) => countLines(text) !== countLines(englishOf(key)))).toEqual([]);
  });

  test('are empty only where a sentence needs no piece', () => {
    // A text of spaces counts as empty too. The comparison is unsorted, so `empty` must follow the
    // table order.
    expect(keysWhere((text) => text.trim() === '')).toEqual(empty);
  });

  test('stay English only where that is meant', () => {
    // Plural forms are compared through `englishOf` as well, and two empty texts count as equal.
    const untranslated = keysWhere((text, key) => text === englishOf(key));
    // Both sides are sorted, so the order within the lists is free. A listed key that has since
    // been translated fails until it is taken off the list.
    expect(untranslated.sort()).toEqual([...sameEverywhere, ...sameAsEnglish].sort());
  });
});
