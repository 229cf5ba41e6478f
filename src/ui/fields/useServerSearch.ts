import { useEffect, useState } from 'react';
import { useLasting } from '@/core/useLasting';

/** Without a key, in milliseconds, before the server is asked. */
const PAUSE = 1500;

type ServerSearch = {
  /** Of the text without the blanks around it. */
  leastLength: number;
  /**
   * Where it gives a promise, one question is out at a time: a text typed meanwhile waits for its end, and of several
   * only the last is asked for. So the promise has to end, whatever becomes of the answer.
   */
  ask: (text: string) => unknown;
  /** The text has become too short to be asked for. */
  onTooShort?: () => void;
};

/** Asks a server for what is typed into a `SearchField`, once the golfer has stopped typing. */
export function useServerSearch({ leastLength, ask, onTooShort }: ServerSearch) {
  const [value, setValue] = useState('');
  const [isWaiting, setIsWaiting] = useState(false);
  const askNow = useLasting(ask);
  const [questions] = useState(() => questionsInTurn(askNow, setIsWaiting));
  useEffect(() => questions.forget, [questions]);

  function onChangeText(typed: string) {
    setValue(typed);
    const text = typed.trim();
    if (text.length >= leastLength) return questions.add(text);
    questions.drop();
    onTooShort?.();
  }

  /** Empties the field and forgets what was asked, as when the search opens anew. */
  function reset() {
    setValue('');
    questions.forget();
  }

  return {
    /** Goes into the `SearchField`. */
    field: { value, onChangeText },
    /** Something typed hasn't been asked for yet. */
    isWaiting,
    reset,
  };
}

function questionsInTurn(ask: (text: string) => unknown, tellWaiting: (isWaiting: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let asked: object | undefined;
  let next = '';

  function add(text: string) {
    clearTimeout(timer);
    tellWaiting(true);
    if (asked) next = text;
    else timer = setTimeout(() => start(text), PAUSE);
  }

  async function start(text: string) {
    const question = {};
    asked = question;
    tellWaiting(false);
    try {
      await ask(text);
    } finally {
      if (asked === question) {
        asked = undefined;
        if (next) add(next);
        next = '';
      }
    }
  }

  function drop() {
    clearTimeout(timer);
    next = '';
    tellWaiting(false);
  }

  function forget() {
    drop();
    asked = undefined;
  }

  return { add, drop, forget };
}
