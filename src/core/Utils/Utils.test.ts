/*
 * Checks the helpers of `Utils`, for the most part through one table whose rows name a function,
 * its parameters and the result. The name is looked up on the module at run time, so a new case
 * needs only a new row. Separate tests follow for what a returned value can't show: the time taken
 * on long texts, alerts and callbacks, and errors that must not escape.
 */
import { phone } from '@sandbox/phone';
import * as Utils from '@/core/Utils';

/** Calls a function by its name, as a row of a table names it. */
const call = (name: string, parameters: unknown[]) =>
  (Utils as unknown as Record<string, (...parameters: unknown[]) => unknown>)[name]?.(...parameters);

/**
 * The rows below read these from the index given first as the lowest byte: indexes 1 to 4 give
 * 0xc1f01f00. Its top bit is set, so `getUnsignLatLong` must turn it into the negative
 * -1041228032, while 398000000 stays as it is.
 */
const southern = ['FF', '00', '1F', 'F0', 'C1'];

// Many rows sit on a limit or a rounding. 1000 metres would be 1094 yards, yet `getYards` stops at
// 999; "12.9" and "-2.7" lose their fraction towards zero and give 63 + 12 and 63 - 2. `shorten`
// leaves 16 characters alone at a limit of 16 and cuts 18 to 13 and three dots, counting an emoji
// as one.
test.each([
  ['hexToDecimal', ['0A'], 10],
  ['hexToDecimal', ['1fzz'], 31],
  ['hexToDecimal', [undefined], ''],
  ['hexArrayToDecimal', [['0A', 'ff']], [10, 255]],
  ['hexArrayToDecimal', [[]], ''],
  ['hex2bin', ['05'], '00000101'],
  ['hex2bin', ['1C5'], '11000101'],
  ['hex2bin', [5], ''],
  ['getDataFromHex', [southern, 1, 2, 3, 4], 0xc1f01f00],
  ['getDataFromHex', [southern, 1, 2, 3], 0xf01f00],
  ['getDataFromHex', [southern, 2, 3, undefined, 4], 0xf01f],
  ['getDataFromHex', [southern, 0], 255],
  ['getDataFromHex', [southern], ''],
  ['getDataFromHex', [[], 0], ''],
  ['getDataFromHex', [southern, 4, 5], ''],
  ['getUnsignLatLong', [0xc1f01f00], -1041228032],
  ['getUnsignLatLong', [398000000], 398000000],
  ['getUnsignLatLong', [''], ''],
  ['getHexToText', ['31 2E 30 00'], '1.0'],
  ['getHexToText', ['312E3'], '1.'],
  ['getHexToText', [null], ''],

  ['getYards', [913, true], 998],
  ['getYards', [1000, true], 999],
  ['getYards', [1000, false], 1000],
  ['getYards', [-3, false], 0],
  ['getMeterToYard', [1000], 1094],
  ['getMeterToYard', [''], 0],
  ['setMeter', [150], expect.closeTo(137.16)],
  ['cmToInches', [180], 71],
  ['inchesToCm', [70], expect.closeTo(177.8)],
  ['inchesToFeet', [70], { feet: '5', inches: '10' }],
  ['inchesToFeet', [71.6], { feet: '6', inches: '0' }],
  ['feetInchesToInches', ['5', '10'], 70],
  ['feetInchesToInches', ['five', undefined], 0],
  ['kgToLb', [70], 155],
  ['lbToKg', [154], 70],

  ['formatHandicapText', ['-0.0'], '0'],
  ['formatHandicapText', ['-2.4'], '+2.4'],
  ['formatHandicapText', [5.1], '5.1'],
  ['formatHandicapText', [null], null],
  ['formatHandicapTextNew', ['0'], '63'],
  ['formatHandicapTextNew', ['12.9'], '75'],
  ['formatHandicapTextNew', ['-2.7'], '61'],
  ['formatHandicapTextNew', ['NH'], 'NH'],
  ['getParValue', [0], 0],
  ['getParValue', [-3], -3],
  ['getParValue', [120], '+120'],
  ['getParValue', [120, true], '+99'],
  ['getPercentageValue', [45], '45%'],
  ['getPercentageValue', ['33.333333333333336'], '33%'],
  ['getPercentageValue', [0], '-'],
  ['getPercentageValue', [undefined, ''], ''],
  ['minutesToHours', [0], '-'],
  ['minutesToHours', [1], '1 min'],
  ['minutesToHours', [45], '45 mins'],
  ['minutesToHours', [180], '3 hrs'],
  ['minutesToHours', [61], '1 hr 1 min'],
  ['minutesToHours', [125], '2 hrs 5 mins'],
  ['getKoreanText', [{ profileDetails: { data: { language: 'ko-US' } } }, 'Wood'], '목재'],
  ['getKoreanText', [{ profileDetails: { data: { language: 'ko-US' } } }, 'Putter'], 'Putter'],
  ['getKoreanText', [{ profileDetails: null }, 'Wood'], 'Wood'],

  ['fullName', [{ first_name: 'Ada', last_name: '' }], 'Ada'],
  ['fullName', [undefined], ''],
  ['shorten', ['A name of 16 ab ', 16, 13], 'A name of 16 ab '],
  ['shorten', ['Margaret Whitfield', 16, 13], 'Margaret Whit...'],
  ['shorten', ['⛳🏌⛳🏌', 3], '⛳🏌⛳...'],
  ['shorten', [null, 3], ''],
  [
    'playingLevel',
    [{ is_connected: true, handicap_display: '+2.4', handicap: -2.4 }],
    { isIndex: true, figure: '+2.4' },
  ],
  ['playingLevel', [{ is_connected: true, handicap_display: null, handicap: 10.5 }], { isIndex: false, figure: '83' }],
  [
    'playingLevel',
    [{ is_connected: false, handicap_display: '12.4', handicap: 12.4 }],
    { isIndex: false, figure: '84' },
  ],
  ['playingLevel', [{ handicap: 999 }], { isIndex: false, figure: '127' }],
  ['playingLevel', [undefined], { isIndex: false, figure: '72' }],

  ['removePhoneNoPattern', [' (217) 555-0102 '], '2175550102'],
  ['setPhoneNoPattern', ['555'], '555'],
  ['setPhoneNoPattern', ['5550'], '(555) 0'],
  ['setPhoneNoPattern', ['2175550102'], '(217) 555-0102'],
  ['setPhoneNoPatternRight', ['123456789'], '123456789'],
  ['setPhoneNoPatternRight', ['+1 217-555-0102'], '+1(217) 555-0102'],
  ['setPhoneNoPatternRight', [undefined], ''],
  ['isPhoneNumber', ['(217) 555-0102'], true],
  ['isPhoneNumber', ['+12175550102'], false],
  ['isPhoneNumber', ['1234567'], false],
  ['isPhoneNumber', ['1234567890123456'], false],

  ['isEmail', ['ann.o-neil_1@golf-club.co.uk'], true],
  ['isEmail', ['ann@golfers.example'], false],
  ['isEmail', ['ann@club'], false],
  ['isEmail', ['ann..b@club.com'], false],
  ['isEmail', [' ann@club.com'], false],
  ['isEmail', [undefined], false],

  ['unfreeze', [undefined], undefined],
  ['unfreeze', [{ a: { b: 1 }, c: undefined }], { a: { b: 1 } }],
] as [string, unknown[], unknown][])('%s of %j is %j', (name, parameters, expected) => {
  // `call` gives undefined for a name that `Utils` lacks, so a misspelt row fails wherever a value
  // is expected. `toEqual` passes over properties that are undefined, so the last `unfreeze` row
  // holds whether `c` is dropped or kept.
  expect(call(name, parameters)).toEqual(expected);
});

// Texts of about 100,000 characters that look like an address for long stretches and then fail,
// which makes a backtracking pattern try a great many splits.
test.each([`a@b${'.cc'.repeat(33_333)}!`, 'a.'.repeat(50_000), `${'a'.repeat(100_000)}@`])(
  'a very long text is told from an e-mail address at once',
  (text) => {
    // The clock starts right before the call, so building the text doesn't count. A check whose
    // time grows with the square of the length would risk the 500 ms.
    const start = performance.now();
    expect(Utils.isEmail(text)).toBe(false);
    expect(performance.now() - start).toBeLessThan(500);
  },
);

test("the handicap service's failures have a message each; others are the caller's", () => {
  const otherwise = jest.fn();
  // The three calls together must reach `otherwise` twice and raise one alert.
  for (const status of [401, 429, undefined]) Utils.handleResponseCode(status, otherwise);
  expect(otherwise).toHaveBeenCalledTimes(2);
  // The whole list is compared, so a second alert would fail the test too, and the list has to be
  // empty at the start.
  expect(phone.alerts).toEqual([
    expect.objectContaining({ title: '', message: expect.stringContaining('trouble connecting to the USGA®') }),
  ]);
});

test('what a guarded call throws goes no further', () => {
  // Keeps an error that is logged on purpose out of the test's output; whether anything is logged
  // isn't checked.
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => Utils.handleError(() => JSON.parse('odd'))).not.toThrow();
});
