/*
 * Draws one club as a list row: its picture on a tile, its name in the golfer's language, and a
 * field for the yards with the range of usual shots beneath. The typed text isn't kept here. It
 * goes up through onChange as digits and comes back as club.yards, from which the range is worked
 * out anew.
 */
import { StyleSheet, View } from 'react-native';
import { plainDigits } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { type CarriedClub, clubName, getDistanceText } from '@/screens/settings/clubs/bag';
import { ClubPicture } from '@/screens/settings/clubs/ClubPicture';
import { useAppSelector } from '@/store/hooks';
import { Fonts, ListRow, normalize, Text, TextInput, useTheme, useTypedField } from '@/ui';

type ClubRowProps = { club: CarriedClub; hasLine: boolean; onChange: (yards: string) => void };

/** A club of the bag with a field for its distance. */
export function ClubRow({ club, hasLine, onChange }: ClubRowProps) {
  // Selecting the finished string spares the row a redraw when other parts of the profile change.
  // The field gets the name too, for its spoken label, since the placeholder is alike in each row.
  const name = useAppSelector((state) => clubName(club.title, state.ProfileReducer));
  const { tile: backgroundColor } = useTheme();
  return (
    <ListRow
      title={name}
      hasLine={hasLine}
      start={
        <View style={{ backgroundColor, borderRadius: normalize(10), padding: normalize(5) }}>
          <ClubPicture club={club} />
        </View>
      }
      action={
        <DistanceField
          club={name}
          yards={club.yards}
          range={getDistanceText(club.title, club.yards)}
          onChange={onChange}
        />
      }
    />
  );
}

type DistanceFieldProps = { club: string; yards: string; range: string; onChange: (yards: string) => void };

/**
 * Whatever isn't a digit is dropped before onChange, so "25o0" becomes "250"; the range is
 * reckoned with Number(yards), which a stray letter would turn into NaN. An empty field is allowed
 * and has no range.
 */
function DistanceField({ club, yards, range, onChange }: DistanceFieldProps) {
  const translate = useTranslate();
  const { faint } = useTheme();
  const { look, frame } = useTypedField();
  const { textColor: color, placeholderTextColor, borderWidth, borderColor } = look;
  // Half of this is the corner radius, which makes the ends of the field round.
  const height = normalize(36);
  return (
    <View {...frame} style={{ width: normalize(100), gap: normalize(4), paddingVertical: normalize(8) }}>
      <TextInput
        value={yards}
        onChangeText={(text) => onChange(plainDigits(text).replace(/\D/g, ''))}
        maxLength={3}
        keyboardType="numeric"
        placeholder={`${translate('distance')} (Y)`}
        placeholderTextColor={placeholderTextColor}
        aria-label={`${club}, ${translate('distance')} (Y)`}
        style={[
          styles.field,
          { color, borderWidth, borderColor, height, borderRadius: height / 2, fontSize: normalize(yards ? 15 : 12) },
          { fontFamily: yards ? Fonts.RobotoBold : Fonts.RobotoRegular },
        ]}
      />
      <Text style={[styles.range, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>{range}</Text>
    </View>
  );
}

/**
 * Without the zero padding, Android's own could cut off text in the fixed height.
 */
const styles = StyleSheet.create({
  field: { width: '100%', paddingVertical: 0, textAlign: 'center', outlineStyle: 'solid', outlineWidth: 0 },
  range: { fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
