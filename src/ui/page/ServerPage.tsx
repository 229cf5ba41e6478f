import { useCallback, useMemo, useState } from 'react';
import { links } from '@/native/links';
import { WebFrame } from '@/native/webFrame';
import { useTheme } from '@/ui/look/theme';
import { serverPageDocument } from '@/ui/page/serverPageDocument';

type ServerPageProps = {
  html: string;
  /** What a screen reader calls it. */
  title: string;
};

/** HTML from the server, as high as it needs to be and apart from the app; its links open outside. */
export function ServerPage({ html, title }: ServerPageProps) {
  const { ground, text } = useTheme();
  const source = useMemo(() => ({ html: serverPageDocument(html, { ground, text }) }), [html, ground, text]);
  const [height, setHeight] = useState(10);

  const take = useCallback((message: string) => {
    // A page that doesn't show yet has none.
    if (/^\d+$/.test(message)) setHeight((before) => Number(message) || before);
    else links.open(message);
  }, []);
  return <WebFrame title={title} source={source} onMessage={take} style={{ width: '100%', height }} />;
}
