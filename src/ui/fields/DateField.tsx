import dayjs from 'dayjs';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDate } from '@/core/Utils';
import { MainButton } from '@/ui/buttons/PageButtons';
import { Sheet } from '@/ui/dialogs/Sheet';
import { type DateBounds, type DatePart, rangeOfPart, readPart, withinBounds, withPart } from '@/ui/fields/dateParts';
import { OpeningField } from '@/ui/fields/OpeningField';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Wheel } from '@/ui/sliding/Wheel';

const wheels = {
  date: ['day', 'month', 'year'],
  time: ['hour', 'minute'],
  datetime: ['day', 'month', 'year', 'hour', 'minute'],
} as const;

type DateTimeProps = DateBounds & {
  /** What is asked: the sheet's title. */
  label: string;
  /** Without one the wheels begin with the present time. */
  value: Date | null | undefined;
  /** Called at each turn of a wheel, and once more with what shows when the golfer is done. */
  onChange: (value: Date) => void;
  mode?: keyof typeof wheels;
};

type DateTimePickerProps = DateTimeProps & {
  visible: boolean;
  onClose: () => void;
};

/** A sheet with wheels for the parts of a date or a time. */
function DateTimePicker({ visible, onClose, label, ...rest }: DateTimePickerProps) {
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={label}
      isDraggable={false}
      animationInTiming={800}
      animationOutTiming={1000}
    >
      <Wheels {...rest} onDone={onClose} />
    </Sheet>
  );
}

function Wheels({
  value,
  onChange,
  onDone,
  mode = 'date',
  min,
  max,
}: Omit<DateTimeProps, 'label'> & { onDone: () => void }) {
  const bounds = { min, max };
  const [date, setDate] = useState(() => withinBounds(value ?? new Date(), bounds));
  // For a wheel that was still turning when another one made it begin anew.
  const latest = useRef(date);

  function turn(part: DatePart, to: number) {
    const next = withPart(latest.current, part, to, bounds);
    latest.current = next;
    setDate(next);
    onChange(next);
  }

  return (
    <>
      <View style={[styles.wheels, { gap: normalize(8) }]}>
        {wheels[mode].map((part) => {
          const [first, last] = rangeOfPart(date, part, bounds);
          const values = Array.from({ length: last - first + 1 }, (_, index) => first + index);
          return (
            <View
              // A wheel that offers other values than before begins anew.
              key={`${part} ${first} ${last}`}
              style={part === 'month' || part === 'year' ? styles.wide : styles.narrow}
            >
              <Wheel
                label={part}
                height={170}
                items={values.map((number) => partText(part, number))}
                start={readPart(date, part) - first}
                onChange={(index) => turn(part, first + index)}
              />
            </View>
          );
        })}
      </View>
      <MainButton
        name="Done"
        onPress={() => {
          onChange(date);
          onDone();
        }}
      />
    </>
  );
}

function partText(part: DatePart, number: number): string {
  if (part === 'month') return dayjs(new Date(2000, number)).format('MMM');
  return String(number).padStart(2, '0');
}

type DateFieldProps = DateTimeProps & {
  placeholder?: string;
  /** How the value shows, in the letters of `dayjs`. */
  format?: string;
  onOpen?: () => void;
};

/** A field that shows a date, and opens the wheels to set it. */
export function DateField({ placeholder = '', format = 'DD-MM-YYYY', onOpen, ...picker }: DateFieldProps) {
  const [isOpen, setIsOpen] = useState(false);

  function open() {
    onOpen?.();
    setIsOpen(true);
  }

  return (
    <>
      <OpeningField
        label={picker.label}
        value={formatDate(picker.value, format)}
        placeholder={placeholder}
        end={Icons.calendar}
        endSize={20}
        onPress={open}
      />
      <DateTimePicker {...picker} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row' },
  narrow: { flex: 2, minWidth: 0 },
  wide: { flex: 3, minWidth: 0 },
});
