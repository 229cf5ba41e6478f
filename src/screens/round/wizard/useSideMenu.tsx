import { type ReactNode, useRef, useState } from 'react';
import { run, useRunValue } from '@/core/run';
import { DrawerMenu } from '@/screens/home/DrawerMenu';

/** How long the menu takes to leave, in milliseconds. */
const LEAVING = 500;

/** The side menu over a page: `menu` belongs at the end of the page. */
export function useSideMenu(): { open: () => void; menu: ReactNode } {
  const [isOpen, setIsOpen] = useState(false);
  const isThere = useRunValue('showDrPart');
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);

  function change(opens: boolean) {
    setIsOpen(opens);
    clearTimeout(leaving.current);
    if (opens) run.set('showDrPart', true);
    else leaving.current = setTimeout(() => run.set('showDrPart', false), LEAVING);
  }

  return { open: () => change(true), menu: isThere && <DrawerMenu isModalShow={isOpen} onChange={change} /> };
}
