/*
 * Holds the fixed lists that the app offers for choosing or reading, from club brands to help
 * texts, and builds them once when the module loads. Most entries get their _id from their
 * position, so new ones belong at the end: the regular golfer's profile, for instance, refers to
 * "brand-3". Places of purchase are put together per call, and the problem list is flattened from
 * a tree whose device branch comes from the products.
 */
import type { FaqEntry, GameType, ProblemEntry, SurveyQuestion } from '@/store/master/records';
import { products } from './products';

/** The makers of clubs that golfers can name as theirs. */
export const clubBrands = [
  'Alderfield',
  'Brindle',
  'Corrow',
  'Fenwick',
  'Haldane',
  'Northgreen',
  'Quillon',
  'Tarn',
].map((name, index) => ({ _id: `brand-${index + 1}`, name, light_image: `brands/${index + 1}.svg` }));

/** How golfers have heard of the maker. */
export const media = ['A friend', 'My pro shop', 'Social media', 'A golf magazine', 'Online search', 'A golf show'].map(
  (social_media, index) => ({ _id: `media-${index + 1}`, social_media }),
);

const online = 'Corvane web shop';
const shops: Record<string, string[]> = {
  US: [online, 'Golf Barn', 'Fairway Depot', 'My pro shop', 'Gift'],
  CA: [online, 'Maple Golf', 'My pro shop', 'Gift'],
  GB: [online, 'Links & Green', 'My pro shop', 'Gift'],
};

/** Where devices are sold in a country. */
export function placesOfPurchase(region: string) {
  // A plain lookup would also find inherited names such as "constructor", whose value is no list
  // to map over. Keys are matched in upper case as written, so "us" gets the fallback list.
  const places = Object.hasOwn(shops, region) ? shops[region] : undefined;
  // The id holds region and position, so one shop differs between countries: "Gift" is
  // purchase-us-5 in the US but purchase-gb-4 in GB.
  return (places ?? [online, 'My pro shop', 'Gift']).map((purchase_from, index) => ({
    _id: `purchase-${region.toLowerCase()}-${index + 1}`,
    purchase_from,
  }));
}

/**
 * The lowercased short title becomes the id, as in "game-bbb", so short titles must stay unique.
 */
export const gameTypes: GameType[] = [
  ['Best Ball', 'BB'],
  ['Match Play', 'MP'],
  ['Nassau', 'N'],
  ['Wolf', 'W'],
  ['Bingo Bango Bongo', 'BBB'],
  ['Alternate Shot', 'AS'],
].map(([name = '', short_title = '']) => ({ _id: `game-${short_title.toLowerCase()}`, name, short_title }));

/**
 * Four characters after "sandbox" make eleven, the length of a YouTube video id.
 */
const video = (name: string) => `https://www.youtube.com/watch?v=sandbox${name}`;

/**
 * The empty image and videoLink come before the spread, so an entry's own values win and the
 * others still carry both fields.
 */
export const faq: FaqEntry[] = [
  {
    question: 'How do I pair my device?',
    answer:
      '<p>Switch the device on, open <b>My Devices</b> and press <b>Connect</b>. Keep the phone within a few steps.</p>',
    videoLink: video('pair'),
  },
  {
    question: 'Why are my distances a few yards off?',
    answer:
      '<p>Distances are measured to the <b>centre of the green</b>, in a straight line.</p><ul><li>Give the phone a clear view of the sky.</li><li>Check that you are on the right hole.</li></ul>',
    image: 'faq/distances.svg',
  },
  {
    question: 'How do I bring home the rounds that my watch has stored?',
    answer: '<p>Connect the watch after the round. The app finds the rounds by itself and adds them to your list.</p>',
  },
  {
    question: 'How do I update the firmware?',
    answer: '<p>Open the settings of your device and press <b>Firmware Update</b>. Charge the device first.</p>',
    videoLink: video('firm'),
  },
  {
    question: 'Can I post my score to my handicap?',
    answer: '<p>Yes. Link your Handicap ID in your profile, then press <b>Post Score</b> below a finished round.</p>',
  },
  {
    question: 'How do I play with friends?',
    answer: '<p>Start a round and add players in its first step. Everybody gets an invitation on their phone.</p>',
  },
  {
    question: 'Which clubs count towards my distances?',
    answer: '<p>Those in <b>My Bag</b>. A reset starts a club anew and leaves your rounds alone.</p>',
  },
].map((entry, index) => ({ _id: `faq-${index + 1}`, image: '', videoLink: '', ...entry }));

type Problem = { name: string; slug?: string; parts?: Problem[] };

const deviceProblems = ['It does not connect', 'The battery runs down quickly', 'The screen stays dark'];

/**
 * Each product except the watch app becomes a branch with the same three problems, so a new row in
 * the catalogue shows up here too.
 */
const problemTree: Problem[] = [
  {
    name: 'My device',
    slug: 'device_problems',
    parts: products
      .filter(({ slug }) => slug !== 'watch')
      .map(({ title, slug }) => ({ name: title, slug, parts: deviceProblems.map((name) => ({ name })) })),
  },
  {
    name: 'Distances and courses',
    slug: 'distance_problems',
    parts: [{ name: 'Wrong distances' }, { name: 'The course has changed' }, { name: 'A hole is missing' }],
  },
  {
    name: 'Scores and rounds',
    slug: 'score_problems',
    parts: [{ name: 'A round is missing' }, { name: 'A score is wrong' }],
  },
  { name: 'My account', slug: 'account_problems', parts: [{ name: 'I get no code' }, { name: 'My profile is wrong' }] },
  { name: 'Something else', slug: 'other' },
];

/**
 * This can stand above the function because function declarations are hoisted; problemTree, a
 * const, has to come first.
 */
export const problems: ProblemEntry[] = listProblems(problemTree, null);

/**
 * Flattens depth first: each problem is followed directly by everything below it, and
 * parent_problemId keeps the link. Entries without a slug get an empty one.
 */
function listProblems(tree: Problem[], parent: string | null): ProblemEntry[] {
  return tree.flatMap(({ name, slug = '', parts = [] }, index) => {
    // Ids spell the way down the tree, which keeps equally named problems apart: "The screen stays
    // dark" under Lumora+2 is problem-1-2-3, with the parent problem-1-2.
    const _id = `${parent ?? 'problem'}-${index + 1}`;
    return [{ _id, problem_name: name, slug, parent_problemId: parent }, ...listProblems(parts, _id)];
  });
}

/**
 * Values count from 1 in the order given: Slow 1, Fair 2, Fast 3.
 */
const choices = (...options: string[]) => options.map((option, index) => ({ option, value: index + 1 }));

/** What golfers are asked about the course that they have just played. */
export const surveyQuestions: SurveyQuestion[] = [
  { question: 'How were the greens?', answer_type: 'single', answer: choices('Slow', 'Fair', 'Fast') },
  { question: 'How was the pace of play?', answer_type: 'single', answer: choices('Slow', 'As expected', 'Quick') },
  {
    question: 'What did you like?',
    answer_type: 'multi',
    answer: choices('Layout', 'Condition', 'Service', 'Practice area', 'Food', 'Price'),
  },
  { question: 'Anything that other golfers should know?', answer_type: 'textbox', answer: [] },
].map((question, index) => ({ _id: `survey-${index + 1}`, ...question }));

export const tutorials = [
  { title: 'First steps', youtubeVideoLink: video('0001') },
  { title: 'Playing a round', youtubeVideoLink: video('0002') },
  { title: 'Settings and updates', youtubeVideoLink: video('0003') },
];
