import { type ComponentProps, useState } from 'react';
import { Wheel } from '@/ui';

type SavedWheelProps = Omit<ComponentProps<typeof Wheel>, 'onChange'> & {
  /** Tells whether the item could be saved. */
  save: (index: number) => Promise<boolean>;
};

/** A wheel that saves where it comes to rest, and turns back to its start when that fails. */
export function SavedWheel({ save, ...wheel }: SavedWheelProps) {
  const [failures, setFailures] = useState(0);
  return (
    <Wheel
      key={failures}
      {...wheel}
      onChange={async (index) => {
        if (!(await save(index))) setFailures((count) => count + 1);
      }}
    />
  );
}
