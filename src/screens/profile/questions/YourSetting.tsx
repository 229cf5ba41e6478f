/*
 * Draws a choice between yards and meters and a group of switches, all bound to
 * `customize_settings` in the profile. Units and switches have their own hooks, so a change to one
 * saves that setting alone and not the whole card.
 */
import { StyleSheet, View } from 'react-native';
import { readsYards } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { useProfileChoice, useProfileField } from '@/store/profile/useProfileField';
import { Card, ListRow, normalize, OptionButton, PageText, SwitchRow } from '@/ui';

/** The golfer's units and what the app helps with. Each change is saved at once. */
export function YourSetting() {
  return (
    <Card>
      <Units />
      <View>
        <Help name="approach_assist" label="approach assist" note="dual distances with guide" />
        <Help name="club_suggestion" label="club suggestion" note="show club recommendations" />
        <Help name="biometric_enabled" label="biometric login" />
      </View>
    </Card>
  );
}

function Units() {
  const translate = useTranslate();
  // The first function reads the choice from the profile and the second turns a choice into the
  // fields to save. Reading yields one of the two names for whatever the profile holds, so it
  // never asks for a third, unchosen state.
  const unit = useProfileChoice(
    (profile) => (readsYards(profile) ? 'yards' : 'meters'),
    (metrics) => ({ 'customize_settings.metrics': metrics }),
    { quiet: true },
  );
  const label = wordCapitals(translate('metrics'));
  // A plain function that returns elements and calls no hooks, so both options can share `unit`
  // and the one radio group.
  const optionFor = (name: 'yards' | 'meters') => (
    <View style={styles.unit}>
      <OptionButton label={translate(name)} isChosen={unit.value === name} onPress={() => unit.save(name)} />
    </View>
  );
  return (
    <>
      <ListRow title={label} note={translate('choose how your distances')} />
      <View role="radiogroup" aria-label={label} style={[styles.units, { gap: normalize(8) }]}>
        {optionFor('yards')}
        <PageText>{translate('or')}</PageText>
        {optionFor('meters')}
      </View>
    </>
  );
}

function Help({ name, label, note }: { name: string; label: Phrase; note?: Phrase }) {
  const translate = useTranslate();
  // `name` completes the path, for example `customize_settings.club_suggestion`. A setting that
  // was never stored is not true and therefore shows as off.
  const { value, save } = useProfileField<boolean>(`customize_settings.${name}`, { quiet: true });
  return (
    <SwitchRow
      label={wordCapitals(translate(label))}
      note={note && translate(note)}
      isOn={value === true}
      onChange={save}
      hasLine
    />
  );
}

const styles = StyleSheet.create({ units: { flexDirection: 'row', alignItems: 'center' }, unit: { flex: 1 } });
