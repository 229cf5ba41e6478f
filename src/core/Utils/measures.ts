import type { UserProfile } from '@/core/UserProfile';

/** Servers and text fields give some numbers as text. What is missing or no number counts as 0. */
type Amount = number | string | null | undefined;

const YARDS_PER_METRE = 1.09361;
const METRES_PER_YARD = 0.9144;
const INCHES_PER_CENTIMETRE = 0.393701;
const CENTIMETRES_PER_INCH = 2.54;
const POUNDS_PER_KILOGRAM = 2.2046226218;
const KILOGRAMS_PER_POUND = 0.45359237;
/** Distances have room for three digits. */
const MOST_YARDS = 999;

const numberOf = (amount: Amount) => Number(amount) || 0;
const lengthOf = (amount: Amount) => Math.max(0, numberOf(amount));

/** Whether the golfer reads distances in yards, else in metres. */
export function readsYards(profile: UserProfile | null | undefined): boolean {
  return (profile?.customize_settings as { metrics?: string } | undefined)?.metrics === 'yards';
}

/** A distance in metres as the golfer reads it. */
export function getYards(metres: Amount, inYards: boolean): number {
  return inYards ? Math.min(MOST_YARDS, getMeterToYard(metres)) : Math.round(lengthOf(metres));
}

export function getMeterToYard(metres: Amount): number {
  return Math.round(lengthOf(metres) * YARDS_PER_METRE);
}

/** The metres of a distance in yards, not rounded. */
export function setMeter(yards: Amount): number {
  return lengthOf(yards) * METRES_PER_YARD;
}

export function cmToInches(centimetres: Amount): number {
  return Math.round(numberOf(centimetres) * INCHES_PER_CENTIMETRE);
}

/** Not rounded. */
export function inchesToCm(inches: Amount): number {
  return numberOf(inches) * CENTIMETRES_PER_INCH;
}

export function inchesToFeet(inches: Amount): { feet: string; inches: string } {
  // Rounded first: 71.6 inches are 6 feet 0, not 5 feet 12.
  const whole = Math.round(numberOf(inches));
  return { feet: String(Math.floor(whole / 12)), inches: String(whole % 12) };
}

export function feetInchesToInches(feet: Amount, inches: Amount): number {
  return numberOf(feet) * 12 + numberOf(inches);
}

/** Rounded up. */
export function kgToLb(kilograms: Amount): number {
  return Math.ceil(numberOf(kilograms) * POUNDS_PER_KILOGRAM);
}

export function lbToKg(pounds: Amount): number {
  return Math.round(numberOf(pounds) * KILOGRAMS_PER_POUND);
}
