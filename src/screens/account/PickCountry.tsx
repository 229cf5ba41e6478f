import { useState } from 'react';
import { Pressable, View } from 'react-native';
import { type CountryEntry, useCountries } from '@/ui/countries';
import { ChoiceField } from '@/ui/Fields';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { SearchPicker } from '@/ui/SearchPicker';
import { Text } from '@/ui/Text';
import { useTheme } from '@/ui/theme';

type PickCountryProps = {
  /** What the field shows; its own last choice unless given. */
  countryCode?: string;
  onCountryCodeChange?: (country: CountryEntry) => void;
};

/** A field to choose a country in, from a list with a search box. */
export function PickCountry({ countryCode, onCountryCodeChange }: PickCountryProps) {
  const { text: color } = useTheme();
  const { list: backgroundColor } = useTheme();
  const countries = useCountries();
  const [open, setOpen] = useState(false);
  const [label, setLabel] = useState('Select Country');

  function pick(country: CountryEntry) {
    onCountryCodeChange?.(country);
    setLabel(country.name);
    setOpen(false);
  }

  return (
    <>
      <ChoiceField value={countryCode ?? label} onPress={() => setOpen(true)} />
      <SearchPicker
        dataList={countries}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        height={normalize(200)}
        backgroundColor={backgroundColor}
        renderData={({ item, index }) => (
          <Pressable role="button" onPress={() => pick(item)} style={({ pressed }) => pressed && { opacity: 0.5 }}>
            {index > 0 && <View style={{ height: 1, backgroundColor: color, opacity: 0.2 }} />}
            <Text style={{ color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(12), padding: normalize(12) }}>
              {item.name}
            </Text>
          </Pressable>
        )}
      />
    </>
  );
}
