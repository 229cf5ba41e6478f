/*
 * Shows one of two invitation forms according to kind, or neither when it is null. Both receive
 * the same fields and handlers, so the caller keeps a single form state.
 */
import { useTranslate } from '@/i18n/Localization';
import { GuestFields, GuestForm, type GuestFormProps } from '@/social/players/GuestForm';
import { MainButton, Sheet } from '@/ui';

/**
 * Leaving out visible keeps the later spread from overriding the value derived from kind.
 */
type InvitationSheetProps = Omit<GuestFormProps, 'visible'> & {
  /** Somebody whose name and number the golfer types, or a contact; null shows neither. */
  kind: 'typed' | 'contact' | null;
};

export function InvitationSheet({ kind, ...form }: InvitationSheetProps) {
  const translate = useTranslate();
  return (
    <>
      <Sheet visible={kind === 'typed'} onClose={form.onClose} title={translate('invite guest player')}>
        <GuestFields {...form} />
        <MainButton name={translate('invite')} busy={form.busy} onPress={form.onInvite} />
      </Sheet>
      <GuestForm visible={kind === 'contact'} {...form} />
    </>
  );
}
