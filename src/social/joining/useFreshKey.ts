import { useState } from 'react';

/** A key that changes whenever a sheet opens: it then begins anew, yet leaves with what it showed. */
export function useFreshKey(visible = false): number {
  const [last, setLast] = useState({ visible, openings: 0 });
  if (last.visible !== visible) setLast({ visible, openings: last.openings + (visible ? 1 : 0) });
  return last.openings;
}
