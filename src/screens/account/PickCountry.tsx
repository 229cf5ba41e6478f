import { useEffect, useState } from 'react';
import { Pressable, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { type CountryEntry, loadCountries } from '@/ui/countries';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { SearchPicker } from '@/ui/SearchPicker';
import { Selector } from '@/ui/Selector';
import { Text } from '@/ui/Text';
import { getClassicColor } from '@/ui/Utils';

type PickCountryProps = {
  /** What the field shows; its own last choice unless given. */
  countryCode?: string;
  onCountryCodeChange?: (country: CountryEntry) => void;
  borderWidth?: number;
  borderColor?: string;
  marginBottom?: number;
};

/** A field to choose a country in, from a list with a search box. */
export function PickCountry({ countryCode, onCountryCodeChange, ...box }: PickCountryProps) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const [countries, setCountries] = useState<CountryEntry[]>([]);
  const [open, setOpen] = useState(false);
  const [label, setLabel] = useState('Select Country');
  const color = getClassicColor(theme, Colors.white_light, 'W');

  useEffect(() => {
    loadCountries().then(setCountries);
  }, []);

  function pick(country: CountryEntry) {
    onCountryCodeChange?.(country);
    setLabel(country.name);
    setOpen(false);
  }

  return (
    <>
      <Selector
        value={countryCode ?? label}
        textColor={color}
        rightimage={Icons.downarrow}
        tintColor={color}
        rightimageheight={normalize(12)}
        rightimagewidth={normalize(12)}
        rightimageMarginRight={0}
        onPress={() => setOpen(true)}
        {...box}
      />
      <SearchPicker
        dataList={countries}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        height={normalize(200)}
        backgroundColor={getClassicColor(theme, Colors.dark2_light, '', Colors.darkgrey2)}
        renderData={({ item, index }) => (
          <Pressable role="button" onPress={() => pick(item)} style={({ pressed }) => pressed && { opacity: 0.5 }}>
            <Text style={{ color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(12), padding: normalize(14) }}>
              {item.name}
            </Text>
            {index < countries.length - 1 && <View style={{ height: 1, backgroundColor: color, opacity: 0.2 }} />}
          </Pressable>
        )}
      />
    </>
  );
}
