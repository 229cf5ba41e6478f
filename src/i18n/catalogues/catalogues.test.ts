import { readdirSync } from 'node:fs';
import english from '@/i18n/catalogues/enUS';
import { untranslated } from '@/i18n/untranslated';

/** Every language translates the first phrases and the last ones; the rest shows in English in all but Korean. */
const phrases = Object.keys(english);
const translated = [
  ...phrases.slice(0, phrases.indexOf('please enter your email') + 1),
  ...phrases.slice(phrases.indexOf('Something went wrong')),
];

const texts = (key: string): Record<string, string> => require(`@/i18n/catalogues/${key}`).default;
const languages = readdirSync(__dirname).flatMap((file) => (file.includes('.test.') ? [] : file.replace('.ts', '')));
const others = languages.filter((key) => key !== 'enUS');
const cards = ['last\nround', 'rounds\nplayed', 'round\nplayed'];

test.each(others)('%s holds only phrases that English has, and only texts that differ from it', (key) => {
  const superfluous = Object.entries(texts(key)).filter(([phrase, text]) => {
    return !(phrase in english) || text === english[phrase as keyof typeof english];
  });
  expect(superfluous).toEqual([]);
});

/** Phrases of the first block that stay English. */
const keptInEnglish: Record<string, string[]> = {
  deUS: [
    ...['yards', 'support', 'shop', 'update', 'name', 'link', 'wolf', 'skins', 'nines', 'albatross', 'eagles'],
    ...['birdies', 'pars', 'bogies', 'double', 'triple', 'par', 'putts', 'fairway', 'handicap', 'drive', 'hdc'],
  ],
  svUS: 'support albatross par skins nassau hdc fairway green handicap drive'.split(' ').concat('tee box'),
  frUS: [
    ...['yards', 'score', 'distances', 'aces', 'pars', 'double', 'triple', 'bogies', 'par', 'skins', 'nassau', 'hdc'],
    ...['fairway', 'handicap', 'accidents', 'teeing up', 'distance'],
  ],
  frCA: [
    ...['score', 'distances', 'aces', 'eagles', 'birdies', 'pars', 'double', 'triple', 'over', 'putts', 'bogies'],
    ...['par', 'wolf', 'skins', 'nassau', 'nines', 'hdc', 'fairway', 'green', 'handicap', 'accidents', 'distance'],
  ],
  esES: [
    ...['no', 'aces', 'albatross', 'pars', 'triple', 'tee box', 'putts', 'bogies', 'avg', 'par', 'bets', 'wolf'],
    ...['skins', 'nassau', 'hdc', 'fairway'],
  ],
  itUS: 'off on no putts par nassau fairway account handicap email drive link'.split(' ').concat('how old'),
  ptUS: 'aces albatross eagles birdies putts bogies par wolf skins nassau hdc fairway green handicap'.split(' '),
  jaUS: ['whats your', 'hdc', 'fairway', 'member only offers'],
  zhHantHK: ['whats your', 'fairway'],
  zhHansUS: ['whats your', 'fairway', 'tell us about'],
};

test.each(others)('%s translates what it should', (key) => {
  const kept = translated.filter((phrase) => !(phrase in texts(key)));
  expect(kept.sort()).toEqual(key === 'koUS' ? ['hdc'] : [...(keptInEnglish[key] ?? []), ...cards].sort());
});

/** Their pages show them in English, though the catalogues have them in other letters. */
const englishEverywhere = ['Loading', 'Average Score', 'average score?'];

test('no catalogue has the phrases listed as untranslated, also with other marks', () => {
  const words = (phrase: string) =>
    phrase
      .toLowerCase()
      .replace(/[^a-z\d]+/g, ' ')
      .trim();
  const known = new Set(phrases.map(words));
  expect(untranslated.filter((phrase) => known.has(words(phrase)))).toEqual(englishEverywhere);
});

/** Screens put a mark of their own after these. */
const marked = [
  ...['don’t have account', 'already have account', 'you want to exit', 'you want to delete', 'you want to sign out'],
  ...['you want to decline the invitation', 'are you sure', 'skill level', 'goals', 'home_course', 'club brands'],
  ...['where did you buy', 'how did you hear about us', 'did this answer', 'of problem', 'teeing up', 'walking'],
  ...['whats your handicap', 'whats your handicap index', 'handicap index', 'Your handicap is', 'how old are you'],
  ...['whats your skill level', 'whats your home course', 'what are your club brands', 'are you left or right handed'],
  ...['do you have a goal with your game', 'whats the priority for your game improvement', 'from your account'],
  ...['is your game trending up or down', 'would you like to share', 'prefer more privacy', 'by keeping your', '4some'],
  ...['choose your visibility', 'new privacy settings', 'public', 'incognito', 'private', 'stay connected and get'],
  ...['Are you sure you want to block', 'Are you sure you want to unfriend', 'a_device', 'device', 'no device found'],
  ...['loading', 'course loading', 'connecting', 'searching', 'Searching for Nearby Devices', 'Round In Progress'],
  ...['Game In Progress', 'search your questions', 'happen', 'interesting', 'settings', 'battery_low', 'version'],
  ...['Tournament Admin', 'contactsh', 'email'],
];

test.each(languages)('no text of %s ends in a mark that its screen adds', (key) => {
  const shown = { ...english, ...texts(key) } as Record<string, string>;
  expect(marked.filter((phrase) => /[.!?。！？…]\s*$/.test(shown[phrase] ?? 'is missing.'))).toEqual([]);
});

/** What no text of a language holds, apart from the phrases named. */
test.each<[key: string, never: RegExp, except: string[]]>([
  ['frUS', /’|[^\u00a0]!|\s\?|[^ ]:/, []],
  ['frCA', /'|\s[!?]|[^ ]:/, ['lumora os version', 'no course found', 'no tee box', 'user logged out successfully']],
  ['itUS', /’|\.\.\./, []],
  ['esES', /\?/, []],
  ['deUS', /\s[!?:]/, []],
  ['zhHantHK', /[!,]|您.*你|你.*您/, []],
  ['zhHansUS', /[!,]|您.*你|你.*您/, []],
])('%s keeps to its spelling', (key, never, except) => {
  const first = translated.concat('enter a valid phone number', 'you want to delete', 'user logged out successfully');
  const wrong = first.filter((phrase) => !except.includes(phrase) && never.test(texts(key)[phrase] ?? ''));
  expect(wrong).toEqual([]);
});

test('German says du in its few familiar texts only', () => {
  const familiar = /\b(du|dich|dir|dein\w*|gib|wähle|schreibe|schütze|entdecke|stelle|halte)\b/i;
  const phrasesWithDu = Object.entries(texts('deUS')).flatMap(([phrase, text]) => (familiar.test(text) ? phrase : []));
  expect(phrasesWithDu.sort()).toEqual(
    [
      ...['are you sure', 'you want to exit', 'you want to remove', 'from your account', 'by creating account'],
      ...['explore the', 'protect', 'your product', 'your clubs', 'write your problem', 'did this answer'],
      ...['please enter valid otp', 'please select course first', 'make sure device is'],
    ].sort(),
  );
});

test('no phrase has the polite 您 in both Chinese catalogues', () => {
  const simplified = texts('zhHansUS');
  const both = Object.entries(texts('zhHantHK')).filter(([phrase, text]) => {
    return text.includes('您') && simplified[phrase]?.includes('您');
  });
  expect(both).toEqual([]);
});

test('only Korean breaks lines, where its screens have room for two', () => {
  const broken = others.flatMap((key) =>
    Object.entries(texts(key)).flatMap(([phrase, text]) => (text.includes('\n') ? `${key} ${phrase}` : [])),
  );
  const two = [...cards, 'average\nscore', 'removecombine', 'combineanother'];
  expect(broken.sort()).toEqual(two.map((phrase) => `koUS ${phrase}`).sort());
});

/** Texts in which every character counts. */
test.each([
  ['enUS', 'Go to settings', 'GO TO SETTINGS'],
  ['enUS', 'go to settings', 'Go to settings'],
  ['enUS', 'Enter code to verify', ' Enter code to verify'],
  ['enUS', 'removecombine', 'Remove \n Combine Course'],
  ['enUS', 'average\nscore', 'average\nscore'],
  ['enUS', 'whos', "WHO'S"],
  ['deUS', 'finish', 'ABSCHLIEßEN'],
  ['deUS', 'a_device', 'ANSCHLIESSEN'],
  ['svUS', 'write your problem', 'Skriv vad problemet är ...'],
  ['svUS', 'im looking for a', '‘I’m Looking For A'],
  ['frUS', 'from your account', 'de votre compte\u00a0'],
  ['frUS', 'please connect with nternet', "s'il vous plaît connectez-vous à Internet\u00a0!"],
  ['frCA', 'no thanks', 'NON MERCI'],
  ['ptUS', 'asked questions', ''],
  ['koUS', 'center distance with club suggestions', '클럽 제안을 \u200b\u200b통한 중심 거리'],
  ['koUS', 'let’s make this', '이 건을  만들어 봅시다.'],
  ['jaUS', 'explore the', '～を調べてください'],
  ['zhHantHK', 'are you', '年齡?'],
  ['zhHansUS', 'are you', '是多少？'],
])('%s shows "%s" to the letter', (key, phrase, text) => {
  expect(texts(key)[phrase]).toBe(text);
});
