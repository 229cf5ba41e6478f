/*
 * Turns kept pounds and inches into text for the golfer, and typed text back into pounds and
 * inches. The readers check in a fixed order and return the first thing that is wrong as a
 * translated error, else the value to keep.
 */
import { cmToInches, feetInchesToInches, inchesToCm, inchesToFeet, kgToLb, lbToKg } from '@/core/Utils';
import { type Phrase, translate } from '@/i18n/Localization';

/** What a watch wants to know of the golfer. The account keeps pounds and inches, whatever the golfer reads. */
export type BodyMeasure = 'weight' | 'height';

export function unitOf(measure: BodyMeasure, isMetric: boolean): string {
  if (measure === 'weight') return isMetric ? 'KG' : 'LB';
  return isMetric ? 'CM' : 'FT';
}

/** A measure as the golfer reads it; one that isn't known is "-". */
export function shownMeasure(measure: BodyMeasure, kept: unknown, isMetric: boolean): string {
  // Missing or unreadable values become 0 here, which then shows as "-".
  const amount = Number(kept) || 0;
  if (amount === 0) return '-';
  if (measure === 'weight') return String(isMetric ? lbToKg(amount) : amount);
  if (isMetric) return String(Math.round(inchesToCm(amount)));
  const { feet, inches } = inchesToFeet(amount);
  return `${feet}' ${inches}"`;
}

/** What the account keeps of a measure that was typed, or what is wrong with it. */
type Typed = { value: number } | { error: string };

/**
 * Holds for the number as typed, in kilograms as well as in pounds.
 */
const LARGEST_WEIGHT = 995;
/** In centimetres. */
const LARGEST_HEIGHT = 241;

/**
 * Lets digits through and nothing else, so "-5" and "72.5" fail while "05" and "000" pass. Empty
 * text fails too, which is why the readers ask for it first and give it a message of its own.
 */
const isWhole = (text: string) => /^[0-9]+$/.test(text);
const wrong = (phrase: Phrase) => ({ error: translate(phrase) });

export function readWeight(text: string, isMetric: boolean): Typed {
  if (text === '') return wrong('please enter your weight');
  if (!isWhole(text)) return wrong('weight must be a whole number');
  const weight = Number(text);
  if (weight === 0) return wrong('weight must be greater than zero');
  if (weight > LARGEST_WEIGHT) {
    return { error: `${translate('enter a weight within')} ${LARGEST_WEIGHT} ${unitOf('weight', isMetric)}` };
  }
  // 70 kg is kept as 155 lb, which shows as 70 kg again.
  return { value: isMetric ? kgToLb(weight) : weight };
}

export function readCentimetres(text: string): Typed {
  if (text === '') return wrong('please enter your height');
  if (!isWhole(text)) return wrong('height must be a whole number');
  const height = Number(text);
  if (height === 0) return wrong('height must be greater than zero');
  // The phrase has the number written in it, so it has to change together with LARGEST_HEIGHT.
  if (height > LARGEST_HEIGHT) return wrong('enter a height within 241 CM');
  return { value: cmToInches(height) };
}

export function readFeetAndInches(feet: string, inches: string): Typed {
  if (feet === '') return wrong('feet is required');
  if (!isWhole(feet)) return wrong('feet must be a whole number');
  if (Number(feet) < 1 || Number(feet) > 7) return wrong('feet must be between 1 and 7');
  if (inches === '') return wrong('inhes is required');
  if (!isWhole(inches)) return wrong('inches must be a whole number');
  // No check for less than 0 is needed, as a minus sign isn't a digit. The tallest entry, 7 feet
  // 11, makes 95 inches, the same as 241 cm.
  if (Number(inches) > 11) return wrong('inches must be between 0 and 11');
  return { value: feetInchesToInches(feet, inches) };
}
