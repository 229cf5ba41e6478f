/*
 * Keeps the contacts in one SQLite table that is replaced as a whole at each write. Every
 * operation goes through `inTurn`, which opens the database at first use and starts a job only
 * when the one before has ended.
 */
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { type CachedContact, type ContactsCache, wholeContact } from './types';

/**
 * `satisfies` makes a field of `CachedContact` without a column here a type error; the table and
 * the insert are both built from this list.
 */
const columns = {
  is_user: 'BOOLEAN',
  name: 'VARCHAR(300)',
  phone: 'VARCHAR(20)',
  profile_image: 'VARCHAR(300)',
  status: 'VARCHAR(300)',
  _id: 'VARCHAR(300)',
  written: 'VARCHAR(300)',
} satisfies Record<keyof CachedContact, string>;

const DROP = 'DROP TABLE IF EXISTS tblContacts';
/**
 * Lists inside a template are joined with commas: "is_user BOOLEAN,name VARCHAR(300)" and so on.
 */
const CREATE = `CREATE TABLE tblContacts (${Object.entries(columns).map((column) => column.join(' '))})`;
/** Takes the whole list as one parameter, a text of JSON: thousands of statements would take seconds. */
const INSERT = `INSERT INTO tblContacts SELECT ${Object.keys(columns).map((name) => `json_extract(value, '$.${name}')`)}
  FROM json_each(?) ORDER BY key`;
const FIND = "SELECT name FROM sqlite_master WHERE type = 'table' AND name = 'tblContacts'";

let opened: Promise<SQLiteDatabase> | undefined;
let last: Promise<unknown> = Promise.resolve();

/** One after the other: what came between the statements of a transaction would belong to it. */
function inTurn<Result>(work: (database: SQLiteDatabase) => Promise<Result>): Promise<Result> {
  // A failed opening is forgotten, so the next call tries again.
  opened ??= openDatabaseAsync('FriendsCV.db').catch((error) => {
    opened = undefined;
    throw error;
  });
  const done = Promise.all([opened, last]).then(([database]) => work(database));
  // A failed job must not stop those behind it; its own caller still gets the error through
  // `done`.
  last = done.catch(() => undefined);
  return done;
}

export const contactsCache: ContactsCache = {
  write: (contacts) =>
    inTurn((database) =>
      database.withTransactionAsync(async () => {
        // The old table has to go first, as CREATE fails on an existing one. Within the
        // transaction, a failure brings the old list back.
        await database.execAsync(DROP);
        await database.execAsync(CREATE);
        await database.runAsync(INSERT, [JSON.stringify(contacts.map(wholeContact))]);
      }),
    ),
  read: () =>
    inTurn(async (database) => {
      // Selecting from a missing table would be an error, so its existence is checked first.
      if (!(await database.getFirstAsync(FIND))) return null;
      const rows = await database.getAllAsync<CachedContact>('SELECT * FROM tblContacts');
      return rows.map((row) => wholeContact({ ...row, is_user: Boolean(row.is_user) }));
    }),
  drop: () => inTurn((database) => database.execAsync(DROP)),
};
