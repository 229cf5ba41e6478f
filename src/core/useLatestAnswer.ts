import { useCallback, useRef, useState } from 'react';

/**
 * What the last of several questions brought: `show` takes the promise of an answer, which must not fail. Null while
 * it is on the way; one to an earlier question that comes late is passed over.
 */
export function useLatestAnswer<Answer>(first: Answer | null) {
  const [answer, setAnswer] = useState(first);
  const latest = useRef<Promise<Answer>>(undefined);
  const show = useCallback(async (question: Promise<Answer>) => {
    latest.current = question;
    setAnswer(null);
    const brought = await question;
    if (latest.current === question) setAnswer(brought);
  }, []);
  return { answer, show };
}
