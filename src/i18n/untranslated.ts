/**
 * Phrases that pages ask for and no catalogue has: they show as they stand, in every language. A page that needs another
 * one adds it here, to the letter. What a catalogue has in other letters, capitals for instance, is asked for by its key
 * there, and the page draws it in its own.
 */
export const untranslated = [
  // Account
  "Email id can't be empty!",

  // Pairing
  'Error',
  'FOUND DEVICES',
  'SELECT DEVICE',

  // Home, and the end of a round
  'end',
  'Resume',
  'INPUT MISSING SCORES',
  'POST ROUND ANYWAY',
  'No Request Found',

  // Setting up a round
  'You are playing for 9 holes course. So, Please combine your another 9 holes course',
  'You are playing for 18 holes course. So, Please combine your another 9 holes course',
  'Please select the combine course',
  'Please select Teebox',
  'Would you like to post your round to USGA®?',
  'USGA® INFO',
  'Number of Hole',
  'Select Teebox',
  'Score Type',
  'Home',
  'Away',
  'Competition',
  'no game found',
  'Write your suggested game here',
  'Please pick upto 3 games',
  'Pick up to 3 Games',

  // Scorecards and statistics
  'S',
  'FH',
  'GIR',
  'P',

  // Devices and their settings
  'Default',
  'Set as default',
  'Fleet',
  'Sr. No.',
  'Lumora+2 OS Version',
  'AUTO SCORE DISPLAY',
  'CLUB SUGGESTIONS',
  'Dynamic Audio increase',
  'DST',
  '12 HOUR',
  '12 HOURS',
  '24 HOUR',
  'enter a height within 241 CM',
  'watch',
  'TURN ON',
  'TURN OFF',

  // Profile and handicap
  'Loading',
  'Average Score',
  'average score?',
  "what's your average score?",
  'CONNECT WITH USGA®',
  'Please Enter Handicap ID',
  'Please select atleast one goal',
  'One club brand should be selected',
  'No Brand found',

  // Leaderboards and tournaments
  'NEW',
  'ROUND DETAILS',
  'SETUP',
  'SAVE CHANGES',
  'LEADERBOARD CREATED!',
  'you want to delete the leaderboard',
  'enter your team name',
  'PLAY',
  'Leaderboard Passcode',
  'Please enter the passcode.',

  // Rewards
  'To receive rewards from Corvane Golf, then turn receiving promotions from Corvane Golf.',

  // Settings and help
  'post round',
  'Round Community Share',
  'Course Name',
] as const;
