/*
 * Lists what has to be drawn and into which file: `pictures` for stills, `movies` for slide shows
 * and `animations` for Lottie content. The tables above the lists map names to sources, and each
 * key becomes a file name, so renaming a key renames its file. Flat shapes sit in one table for
 * each colour and are tinted while `pictures` is built; the entries of `drawings` pass through
 * with the colours they have. Everything is evaluated once, on import, from top to bottom, which
 * is why `black` can reuse entries of `white` only after it. Nothing is written here: whoever
 * imports the lists does the rendering.
 */
import { readFileSync } from 'node:fs';
import busy from './busy.mjs';
import * as campaign from './campaign.mjs';
import * as devices from './devices.mjs';
import downArrow from './downArrow.mjs';
import { MEMBERS, WORLD } from './golfers.mjs';
import * as golf from './golfIcons.mjs';
import * as art from './illustrations.mjs';
import { fourSteps, lessons } from './lessons.mjs';
import { BLUE, BRIGHT, GREEN, INK, picture, RED, WHITE } from './palette.mjs';
import { course } from './places.mjs';
import { themePreview } from './previews.mjs';
import qrCode from './qr.mjs';
import { cropped, iconOf, inSquare, large, onDisc, shape } from './shapes.mjs';
import splash from './splash.mjs';
import { distances, watchFaces } from './watchFaces.mjs';
import lake from './welcome-1.mjs';
import tee from './welcome-2.mjs';
import holeFromAbove from './welcome-3.mjs';

/**
 * Read once, on import, and found next to this module whatever the working directory is; a missing
 * file makes the import fail. The object has the same form, `svg` and `width`, as the other
 * non-string entries of the flat tables, so it can stand in them directly. `appIcon` edits this
 * text with `replace`, which changes the first match only and returns the text unchanged where
 * nothing matches. The file therefore has to keep a `viewBox` in double quotes, and
 * `fill="currentColor"` as the last attribute of its tag, or the icon silently loses its crop or
 * its blue ground.
 */
const logo = { svg: readFileSync(new URL('logo.svg', import.meta.url), 'utf8'), width: 240 };

/** The logo in the middle of its ground: phones cut round icons out of it. */
const appIcon = logo.svg
  .replace(/viewBox="[^"]*"/, 'viewBox="-105 -108 210 210"')
  .replace('fill="currentColor">', `fill="${WHITE}"><path fill="${BLUE}" d="M-105-108h210v210h-210z"/>`);

/** The green behind the lake, dark enough for white titles. */
const lakeAtDusk = lake
  .replace(/viewBox="[^"]*"/, 'viewBox="0 560 1170 1000"')
  .replace(/<\/svg>\s*$/, '<rect width="1170" height="2100" fill="#050a14" opacity=".45"/></svg>');

/**
 * All pictures, by the names of their files. One file serves all screens, as sharp as the densest phone shows it: the
 * browser knows no @2x and @3x files.
 */

/**
 * Shapes of one flat colour, which screens may tint. A name stands for an icon of the set of line icons, "filled/…" for
 * its solid form; the others are drawings of our own.
 */
const white = {
  cross: logo,
  appicon1: logo,

  // Directions
  next: 'arrow-right',
  back: 'arrow-left',
  arrow_left: 'arrow-left',
  arrowRight: 'arrow-right',
  newBack: cropped('chevron-left', '7.8 4.5 9 15'),
  rightarrow: 'chevron-right',
  downarrow: 'chevron-down',
  downNewArr: 'chevron-down',
  profileDownArr: 'chevron-down',
  teedown: 'chevron-down',
  leaderboard_up_arr: 'chevron-up',
  promoArrow: 'chevron-up',
  round_down: onDisc('arrow-down'),
  directionarrow: 'filled/arrow-big-up',
  trg: cropped('filled/caret-down', '5 8 14 9'),
  tip: shape(60, 36, 'M30 0C33 0 34 2 36 5L60 36H0L24 5C26 2 27 0 30 0Z'),
  elips31: onDisc('arrow-left'),

  // Marks
  tick: 'check',
  whitetick: 'check',
  successTick: large('check'),
  seen: 'checks',
  close: 'x',
  cross3: 'x',
  crossIcon: 'x',
  newClose: 'x',
  dismis: 'x',
  xmark: cropped('x', '4.5 4.5 15 15'),
  close_circle: 'circle-x',
  elipscross: onDisc('x'),
  minus: 'minus',
  add: 'plus',
  dot: cropped('filled/circle', '2 2 20 20'),
  three_dots: 'dots-vertical',
  menuheader: 'menu-2',
  play: 'filled/player-play',
  info: 'info-circle',

  // People and messages
  homeiconman: 'user',
  friendsIcon: 'users',
  invitefriend: 'user-plus',
  invFriend: 'user-plus',
  invite_frnds: 'mail-forward',
  find_frnds: 'user-search',
  unfriend_icon: 'user-minus',
  block_icon: 'ban',
  msgIcon: 'message',
  message_three: 'message-circle',
  messages_new_icon: 'messages',
  send: 'filled/send',
  MsgTailIcon: shape(48, 48, 'M0 0C2 22 16 38 46 46 24 50 6 46 0 42Z'),
  MsgTailIcon2: shape(48, 48, 'M48 0C46 22 32 38 2 46 24 50 42 46 48 42Z'),
  male: large('gender-male'),
  female: large('gender-female'),
  genMale: 'gender-male',
  genFemale: 'gender-female',
  sad: 'mood-sad',
  smile: 'mood-smile',

  // Things and actions
  search: 'search',
  newSearch: 'search',
  search_normal: 'search',
  share: 'share-2',
  share_1: 'share-2',
  share_new: 'share',
  shareRound: 'link',
  'link-square': inSquare('link'),
  pencil: 'pencil',
  edit_course: 'edit',
  edit_profile_icon: 'edit',
  trash: 'trash',
  deleteRound: 'trash',
  newDeleteIcon: 'trash-x',
  camera: 'camera',
  camera2: 'camera-plus',
  galary: 'photo',
  gallery: 'photo',
  calendar: 'calendar-month',
  date: 'calendar-event',
  date2: 'calendar-event',
  location: 'map-pin',
  radar: 'radar-2',
  lock: large('lock'),
  fingerprint: large('fingerprint'),
  face_id: large('face-id'),
  notificationbell: 'bell',
  homeiconsettings: 'settings',
  newSetting: 'settings',
  homeiconbluetooth: 'bluetooth',
  bluetooth: 'bluetooth',
  mobile: 'device-mobile',
  homeiconbag: 'shopping-bag',
  warranty: 'shield-check',
  cross2: 'filled/shield-check',
  draw_ques: 'help-circle',
  sun: 'sun',
  moon: 'moon',
  reward_logo: 'gift',
  header_section_top: shape(
    360,
    90,
    'M0 0H360C322 0 316 18 304 44 290 76 276 90 240 90H120C84 90 70 76 56 44 44 18 38 0 0 0Z',
  ),

  // Golf
  golf_bag: golf.golfBag,
  car: golf.cart,
  caddy: golf.caddy,
  handicap: golf.plusMinusFlag,
  rounds: golf.roundAgain,
  start_round: golf.ballOnTee,
  start_round_circle: onDisc(golf.ballOnTee),
  create_leaderboard: golf.podium,
  leaderboardjoin: golf.podiumJoin,
  tab1: golf.bars,
  tab2: golf.scorecard,
  tab4: golf.distances,
  tab5: 'device-speaker',

  // Game types
  skins: 'coins',
  matchplay: golf.crossedClubs,
  nassu: golf.threeFlags,
  strokeplay: golf.club,
  nines: 'grid-dots',

  // The watch's functions
  golf: 'golf',
  'gps-tracking': golf.yardage,
  'shot-tracking': golf.shotTrace,
  'enter-score': golf.enterScore,
  'green-compass': 'compass',
  hazards: golf.hazard,
  summary: golf.bars,
  'green-view': golf.greenFromAbove,
  'music-controls': 'music',
  activity: 'run',
  weather: 'cloud-rain',
  'round-timer': 'stopwatch',

  // Its shortcuts. The third one leads to messages, the fourth to the pulse, the eighth finds the phone.
  'activity-shortcut': onDisc('run'),
  'battery-shortcut': onDisc('battery-3'),
  'golf-shortcut': onDisc('golf'),
  'music-control-shortcut': onDisc('music'),
  'third-shortcut': onDisc('bell'),
  'fourth-shortcut': onDisc('heartbeat'),
  'eighth-shortcut': onDisc('device-mobile-vibration'),
  'round-timer-shortcut': onDisc('stopwatch'),
  'settings-shortcut': onDisc('settings'),
  'weather-shortcut': onDisc('cloud-rain'),
};

/** The same for light pages. */
const black = {
  logo_black: logo,
  tab_b_1: white.tab1,
  tab_b_2: white.tab2,
  tab_b_4: white.tab4,
  tab_b_5: white.tab5,
  friendsIconDark: white.friendsIcon,
  reward_logo_dark: white.reward_logo,
};

/**
 * Both files show the same icon. They differ in how they get their size: the bare name takes the
 * default width of 96 that `pictures` gives to strings, while the result of `large` is used as an
 * object and has to bring its own `svg` and `width`.
 */
const green = { roundTick: large('filled/circle-check'), tick_circle: 'filled/circle-check' };
/**
 * A table of its own for a single entry, because the tint belongs to the table and not to the
 * entry. Moving a name to another table changes the colour of its file. A name that stands in two
 * tables is not merged either: each table is unrolled separately, so the list would hold two
 * entries for one file.
 */
const red = { redcross: large('filled/circle-x') };
/** These head cards of every theme without a tint. */
const blue = {
  selected: 'filled/circle-check',
  mainNoti: 'bell',
  newNotificationIcon: 'bell-ringing',
  leaderboard_light: golf.podium,
  leaderboard_dark: golf.podium,
  lastRound: large(golf.lastRound),
  bestRound: large('trophy'),
  longestDrive: large(golf.longDrive),
  course: large('golf'),
};

/** Drawings with colours of their own: the width in pixels, and the drawing. */
const drawings = {
  // Devices
  devices: [400, devices.deviceAlone(devices.lumoraPlus)],
  lumoraPlusNew: [180, devices.deviceAlone(devices.lumoraPlus)],
  lumorap2Big: [560, devices.deviceAlone(devices.lumoraPlus2)],
  lumora_go: [400, devices.deviceAlone(devices.lumoraGo)],
  lumoraGoIcon: [180, devices.deviceAlone(devices.lumoraGo)],
  dravik: [400, devices.deviceAlone(devices.dravik())],
  dravikIcon: [180, devices.deviceAlone(devices.dravik())],
  darkmode: [300, devices.deviceAlone(devices.dravik(), 300)],
  lightmode: [300, devices.deviceAlone(devices.dravik(true), 300)],
  kestrin2: [400, devices.deviceAlone(devices.watch(distances(false)))],
  kestrinicon: [180, devices.deviceAlone(devices.watch(distances(false)))],
  watch_dark_theme: [300, devices.deviceAlone(devices.watch(distances(false)), 300)],
  watch_light_theme: [300, devices.deviceAlone(devices.watch(distances(true)), 300)],
  iwatchLogo: [300, devices.deviceAlone(devices.smartWatch)],
  ...Object.fromEntries(
    watchFaces.map((face, index) => [`watch_face_0${index + 1}`, [270, devices.deviceAlone(devices.watch(face), 300)]]),
  ),
  connectingDevices: [640, art.connectingDevices],
  NoDeviceFound: [640, art.noDeviceFound],
  find: [480, art.findDevice],

  // Themes
  dark: [240, themePreview('dark')],
  classic: [240, themePreview('classic')],
  light: [240, themePreview('light')],
  classic_dark: [240, themePreview('dark', true)],
  classic_classic: [240, themePreview('classic', true)],
  classic_light: [240, themePreview('light', true)],

  // People
  no_user: [240, art.noUser],
  avatar: [150, art.avatar],
  addProfile: [300, art.addPicture],
  ...Object.fromEntries(MEMBERS.map((member, index) => [`dummyUser${index + 1}`, [240, art.member(member)]])),

  // Signs and single pictures
  app_icon: [1024, appIcon],
  diamondBlue: [60, art.diamond],
  lightspin: [120, art.spinner(INK)],
  darkspin: [120, art.spinner(WHITE)],
  not_really: [150, art.notReally],
  neutral: [150, art.neutral],
  loved_it: [150, art.lovedIt],
  nodata: [360, art.nothingHere],
  imageLoading: [750, art.pictureToCome],
  accident: [640, art.accident(WHITE)],
  logo_black_accident: [640, art.accident(INK)],

  // Backdrops
  home: [900, lakeAtDusk],
  home2: [780, picture(780, 600, course({ width: 780, height: 600, time: 'night', horizon: 0.42, seed: 7 }))],
  home2_white: [780, picture(780, 600, course({ width: 780, height: 600, time: 'day', horizon: 0.42, seed: 7 }))],
  blurbg: [390, campaign.outOfFocus],
  whiteBgSubsc: [780, campaign.paper],

  // The campaign
  tamselRound: [240, campaign.tamselRound],
  tamselRectangle: [1050, campaign.tamselCard],
  tamselRectangle2: [1050, campaign.tamselCard2],
  tamsel3: [1050, campaign.tamselBanner],
  emb_banner: [1050, campaign.foursome],
  tamselReactangleShadow: [175, campaign.cardShade],
  tamselTextReactangleCard: [600, campaign.ribbon],
  black_layer_x: [256, campaign.shadeFromLeft],
  black_layer_y: [8, campaign.shadeFromBelow],
  blue_gradient: [8, campaign.blueGround],
  layerSliced: [700, campaign.slice],
  frame1: [660, campaign.bubble],
  frame2: [330, campaign.tile(false)],
  frame3: [330, campaign.tile(true)],
  frame4: [1050, campaign.panel],
  promo_white_btn: [500, campaign.button(WHITE, WHITE)],
  promo_blue_btn: [500, campaign.button(BLUE, WHITE)],
  rewardEarned: [90, campaign.earned],
  rewardUpcoming: [90, campaign.upcoming],
  rewardPending: [90, campaign.pending],
  rewardNext: [150, campaign.nextReward],
  ...Object.fromEntries(
    ['Blue', 'White', 'Fade'].flatMap((look) => [
      [`rewardStar${look}`, [150, campaign.rewardStar(look.toLowerCase())]],
      ...[1, 2, 3].map((amount) => [`dollar${amount}${look}`, [150, campaign.rewardMoney(amount, look.toLowerCase())]]),
    ]),
  ),
};

/**
 * The path is relative, without a leading slash, so it counts from the directory in which the
 * lists are used, unlike the logo above, which is found from this module. The caller adds the
 * ending: `image('tick.png')` gives `src/assets/image/tick.png`.
 */
const image = (name) => `src/assets/image/${name}`;

/**
 * One flat list of `file`, `width` and `svg`. The five colour tables come first, each paired with
 * its tint; `flatMap` removes the nesting by table, and the spread puts the entries beside the
 * rest. Only these carry `isFlat`, so for all later entries it is undefined and reads as false.
 * Rows of `drawings` are pairs in the order width, drawing. The last two groups go to the sandbox
 * server instead of the app's images: the welcome pictures are numbered by their place in the
 * array, so `lake` becomes `welcome-1.jpg` and reordering them swaps the files, while golfers are
 * named by their keys in `WORLD`.
 */
export const pictures = [
  ...[
    [white, WHITE],
    [black, INK],
    [green, GREEN],
    [red, RED],
    [blue, BRIGHT],
  ].flatMap(([shapes, color]) =>
    Object.entries(shapes).map(([name, source]) => {
      // A string is the name of an icon and gets the default width: `tick: 'check'` becomes
      // `iconOf('check')` at 96 pixels. Anything else is taken as a finished object, as `cross:
      // logo` is, with the logo's text at 240 pixels. Such an object needs both fields: without
      // `svg` the next line throws, and without `width` the entry ends up with an undefined one.
      const { svg, width } = typeof source === 'string' ? { svg: iconOf(source), width: 96 } : source;
      // Tinting replaces each `currentColor` in the text, so a shape that is to follow its table's
      // colour has to use that word; parts with a fixed colour stay as they are. The source itself
      // is not changed, because strings are immutable. That lets one drawing serve several tables:
      // the logo comes out white as `cross.png` and dark as `logo_black.png`, and `golf.podium`
      // white in one table and blue in another. `appIcon` doesn't pass through here, which is why
      // it fills in its white itself.
      return { file: image(`${name}.png`), width, svg: svg.replaceAll('currentColor', color), isFlat: true };
    }),
  ),
  ...Object.entries(drawings).map(([name, [width, svg]]) => ({ file: image(`${name}.png`), width, svg })),
  { file: image('firstOn.jpeg'), width: 960, svg: fourSteps },
  { file: image('qr_icon.jpeg'), width: 528, svg: qrCode },
  ...[lake, tee, holeFromAbove].map((svg, index) => ({
    file: `sandbox/server/pictures/welcome-${index + 1}.jpg`,
    width: 1170,
    svg,
  })),
  ...Object.entries(WORLD).map(([name, looks]) => ({
    file: `sandbox/server/pictures/golfer-${name}.png`,
    width: 240,
    svg: art.member(looks),
  })),
];

/** How a round is played, slide after slide. */
export const movies = [
  { file: image('ImageOne.gif'), draw: lessons.connecting },
  { file: image('ImageTwo.gif'), draw: lessons.suggesting },
  { file: image('ImageFour.gif'), draw: lessons.tracking },
  { file: image('ImageThree.gif'), draw: lessons.scoring },
];

/**
 * These entries have `content` where pictures have `svg` and movies have `draw`, so the three
 * lists can't be handled by the same code. The content is handed on just as the imported modules
 * export it, and no width goes with it.
 */
export const animations = [
  { file: image('splash.json'), content: splash },
  { file: image('busy.json'), content: busy },
  { file: image('down_arrow.json'), content: downArrow },
];
