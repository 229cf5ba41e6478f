import { createContext, useContext } from 'react';
import type { dataContextValue } from '@/device/dataContext';

export type DataContextValue = ReturnType<typeof dataContextValue>;

// Apart from its value, which a change of any device file makes anew: the screens would lose a context made with it.
export const DataContext = createContext<DataContextValue | null>(null);

export function useDataContext() {
  const context = useContext(DataContext);
  if (!context) throw new Error('Outside DataContextProvider');
  return context;
}
