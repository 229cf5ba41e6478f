import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { fullName, getCourse, getCourseName } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { useCourseName } from '@/store/profile/currentCourse';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground } from '@/ui/look/theme';
import { Header } from '@/ui/page/Header';
import { useScreenInsets } from '@/ui/page/SafeAreaViewComp';
import { Avatar } from '@/ui/pictures/Avatar';
import { coursePicture } from '@/ui/pictures/coursePicture';
import { ImageUs } from '@/ui/pictures/ImageUs';
import { isInitialsPicture, profilePicture } from '@/ui/pictures/profilePicture';
import { Text } from '@/ui/text/Text';

type BannerProps = {
  /** The picture's address; the app's own shows without one, and until it has loaded. */
  picture?: string;
  /** Of the picture over black. */
  opacity?: number;
  /** A part of the page in place of its head. */
  isCard?: boolean;
  /** The radius of the lower corners, and of all on a card; as drawn 320 wide. */
  corner?: number;
  /** The row at the top, if not with a way back and the logo. */
  header?: ReactNode;
  /** Stand in the middle below each other, white in every theme. */
  children?: ReactNode;
};

/** The head of a page over a dimmed picture: a page's `banner`. */
export function Banner({
  picture,
  opacity = 0.4,
  isCard = false,
  corner = isCard ? 20 : 25,
  header = isCard ? null : <Header />,
  children,
}: BannerProps) {
  const { top } = useScreenInsets();
  const room = normalize(isCard ? 32 : 20);
  const radius = normalize(corner);
  const corners = isCard
    ? { borderRadius: radius }
    : { borderBottomLeftRadius: radius, borderBottomRightRadius: radius };
  return (
    <View style={[styles.banner, corners]}>
      <View style={[StyleSheet.absoluteFill, { opacity }]}>
        <ImageUs
          source={{ uri: picture }}
          defaultSource={Icons.home as number}
          resizeMode="cover"
          style={styles.picture}
        />
      </View>
      <Ground name="picture">
        <View
          style={[styles.content, { gap: normalize(8), padding: room, paddingTop: isCard ? room : top + normalize(8) }]}
        >
          {header}
          {children}
        </View>
      </Ground>
    </View>
  );
}

type CourseBannerProps = Omit<BannerProps, 'picture'> & {
  course?: Course | null;
  /** In miles, as `distance` gives it. */
  distance?: string | number;
  /** Shows 0 miles too, which otherwise stand for an unknown distance and only keep the room of the line. */
  showsNoDistance?: boolean;
  /** Combined with the course into one round. */
  second?: Course | null;
};

/** A banner with a course's picture, name and distance. */
export function CourseBanner({
  course,
  distance = 0,
  showsNoDistance = false,
  second,
  children,
  ...rest
}: CourseBannerProps) {
  const translate = useTranslate();
  const look = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.personalize_experince);
  const name = useCourseName(course);
  const isTold = showsNoDistance || Number(distance) > 0;
  return (
    <Banner {...rest} picture={coursePicture(course?.id_course, look)}>
      <Text style={[styles.small, { fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {isTold && `${distance} ${translate('miles away')}`}
      </Text>
      <CourseName name={name} />
      {second && (
        <>
          <Text style={[styles.small, { fontSize: normalize(15) }]}>&</Text>
          <CourseName name={second.courseName} />
        </>
      )}
      {children}
    </Banner>
  );
}

type GolferBannerProps = Omit<BannerProps, 'picture'> & {
  /** In place of the golfer's picture alone, such as one to press. */
  avatar?: ReactNode;
};

/** A banner with the photo, name and home course of the golfer who is signed in. */
export function GolferBanner({ avatar, children, ...rest }: GolferBannerProps) {
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const home = getCourse(golfer);
  const homeName = useCourseName(home);
  const image = String(golfer?.profile_image ?? '');
  const name = fullName(golfer);
  return (
    <Banner {...rest} picture={isInitialsPicture(image) ? undefined : profilePicture(image)}>
      {avatar ?? <Avatar picture={image} size={80} />}
      <Text
        role="heading"
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.title, { fontSize: normalize(24), lineHeight: normalize(28) }]}
      >
        {name}
      </Text>
      <Text
        numberOfLines={2}
        style={[styles.small, styles.centred, { fontSize: normalize(10), lineHeight: normalize(14) }]}
      >
        {courseLine(home, homeName)}
      </Text>
      {children}
    </Banner>
  );
}

/** "Alder Hollow Golf Course • Springfield, IL" */
function courseLine(home: Course | null, name = ''): string {
  const place = [home?.city, home?.stateShort].filter(Boolean).join(', ');
  return [name, place].filter(Boolean).join(' • ');
}

/** The name itself large, what follows it ("Golf Club") small on a line of its own. */
function CourseName({ name }: { name?: string }) {
  const title = getCourseName(name, true);
  const rest = getCourseName(name, false);
  return (
    <View accessible role="heading" aria-label={name} style={styles.name}>
      {title !== '' && (
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.title, { fontSize: normalize(28), lineHeight: normalize(34) }]}
        >
          {title}
        </Text>
      )}
      {rest && (
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.small, { fontSize: normalize(12), lineHeight: normalize(16) }]}
        >
          {rest}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', overflow: 'hidden', backgroundColor: Colors.black },
  picture: { width: '100%', height: '100%' },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', alignItems: 'center' },
  name: { alignItems: 'center', maxWidth: '100%' },
  title: { color: Colors.white, fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase', paddingHorizontal: 6 },
  centred: { textAlign: 'center' },
  small: { color: Colors.white, fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase', letterSpacing: 1 },
});
