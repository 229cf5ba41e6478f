import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { ChoiceSheet, type ChoicesProps, type ChoiceValue } from '@/ui/choices/ChoiceSheet';
import { OpeningField } from '@/ui/fields/OpeningField';
import { Icons } from '@/ui/look/Icons';

type SelectFieldProps<Value extends ChoiceValue> = ChoicesProps<Value> & {
  /** Shows while none of the choices is chosen, in place of "select". */
  placeholder?: string;
  /** Called when the sheet opens, for choices that may have to be loaded. */
  onOpen?: () => void;
};

/** A field that shows what is chosen, and opens the sheet to choose from. */
export function SelectField<Value extends ChoiceValue>({ placeholder, onOpen, ...list }: SelectFieldProps<Value>) {
  const translate = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  const current = list.choices.find(({ value }) => value === list.chosen);

  function open() {
    onOpen?.();
    setIsOpen(true);
  }

  return (
    <>
      <OpeningField
        label={list.label}
        value={current?.label}
        placeholder={placeholder ?? translate('select')}
        picture={current?.picture}
        end={Icons.downarrow}
        endSize={12}
        onPress={open}
      />
      <ChoiceSheet {...list} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
