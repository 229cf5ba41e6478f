/** Somebody in the phone book, as the golfer has entered them. */
export type BookEntry = { givenName?: string; familyName?: string; numbers?: readonly string[] };

/** Some have an account on the sandbox server, and of those some are friends of the regular golfer. */
export const phoneBook: readonly BookEntry[] = [
  { givenName: 'Ada', familyName: 'Lindqvist', numbers: ['+1 (217) 555-0111'] },
  { givenName: 'Lena', familyName: 'Hofmann', numbers: ['217-555-0116'] },
  { givenName: 'Marcus', familyName: 'Bell', numbers: ['(217) 555-0117', '+1 217 555 0192'] },
  { givenName: 'Nora', numbers: ['217.555.0101'] },
  { givenName: 'Beatriz', familyName: 'Araújo', numbers: ['+55 11 95555 0193'] },
  { givenName: 'Ciarán', familyName: "O'Shea", numbers: ['+353 1 555 0194'] },
  { givenName: '지우', familyName: '박', numbers: ['+82 2 555 0195'] },
  { givenName: 'Pro Shop', numbers: ['+1 217 555 0196'] },
  { familyName: 'Dentist' },
];

const givenNames = ['Ann', 'Björn', '민준', 'さくら', 'Екатерина', 'Zoë', 'Li', 'Dad ⛳', 'O’Neil', 'Ng'];
const familyNames = ['Smith', 'Østergaard', '김', '山田', 'Иванова', '', 'van den Berg', 'Nguyễn', '👩‍👧‍👦', 'Yıldız'];
const sizeOfFullBook = 5000;

/** What years of use leave behind: doubles, emoji, several scripts, entries without a number or a name. */
export function fullPhoneBook(): BookEntry[] {
  const filling = Array.from({ length: sizeOfFullBook - phoneBook.length }, (_, index): BookEntry => {
    // Every twentieth is the one before once more, written differently.
    const isDouble = index % 20 === 19;
    const person = isDouble ? index - 1 : index;
    const line = String(person).padStart(4, '0');
    const written = isDouble ? `+1 (312) 555-${line}` : `312555${line}`;
    return {
      givenName: person % 50 === 7 ? undefined : givenNames[person % 10],
      familyName: familyNames[Math.floor(person / 10) % 10],
      numbers: person % 25 === 3 ? [] : person % 100 === 4 ? ['ask Dad'] : [written],
    };
  });
  return [...phoneBook, ...filling];
}
