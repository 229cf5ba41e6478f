// What all of the app uses of this folder. Its own files but for the gallery's name each other by path, and so does
// `src/app`: the splash would wait for every part otherwise.

export { asLink } from '@/ui/buttons/asLink';
export { Buttons } from '@/ui/buttons/Buttons';
export { ButtonRow, MainButton, OtherButton, TextLink, useBusyPress, useOnePress } from '@/ui/buttons/PageButtons';
export { SmallButton } from '@/ui/buttons/SmallButton';
export { CheckBox } from '@/ui/choices/CheckBox';
export { ChoiceSheet } from '@/ui/choices/ChoiceSheet';
export { type Option, OptionButton, OptionButtons } from '@/ui/choices/OptionButtons';
export { PictureOptions, PictureTiles } from '@/ui/choices/PictureOptions';
export { RadioRows } from '@/ui/choices/RadioRow';
export { SearchPicker } from '@/ui/choices/SearchPicker';
export { Chips, Segments } from '@/ui/choices/Segments';
export { SelectField } from '@/ui/choices/SelectField';
export { SwitchRow } from '@/ui/choices/SwitchRow';
export { ConfirmBox } from '@/ui/dialogs/ConfirmBox';
export { DialogBox } from '@/ui/dialogs/DialogBox';
export { GestureTemplate } from '@/ui/dialogs/GestureTemplate';
export { ModalLayer } from '@/ui/dialogs/ModalLayer';
export { OverlayBoundary } from '@/ui/dialogs/OverlayBoundary';
export { LayerAround, openLayer, useTopLayer } from '@/ui/dialogs/openLayers';
export { Sheet } from '@/ui/dialogs/Sheet';
export { DialogField, SmallDialog } from '@/ui/dialogs/SmallDialog';
export { ToastLayer } from '@/ui/dialogs/ToastLayer';
export { DateField } from '@/ui/fields/DateField';
export {
  EmailField,
  Fields,
  LongTextField,
  NameFields,
  PhoneField,
  TextField,
  useTypedField,
} from '@/ui/fields/Fields';
export {
  complaintAboutEmail,
  complaintAboutNames,
  complaintAboutNumber,
  type Names,
  noNames,
  noNumber,
  plainNumber,
  submit,
  tellAnswer,
  trimmedNames,
  useForm,
} from '@/ui/fields/forms';
export { OpeningField } from '@/ui/fields/OpeningField';
export { type CountryEntry, useCountries } from '@/ui/fields/phoneNumber/countries';
export { SearchField } from '@/ui/fields/SearchField';
export { useServerSearch } from '@/ui/fields/useServerSearch';
export { Battery } from '@/ui/golf/Battery';
export { DeviceFact } from '@/ui/golf/DeviceFact';
export { DeviceStatus, LinkMark, UpdateBell } from '@/ui/golf/DeviceStatus';
export { FairwayDiagram, type FairwaySide } from '@/ui/golf/diagrams/FairwayDiagram';
export { type ApproachEnd, GreenDiagram } from '@/ui/golf/diagrams/GreenDiagram';
export { ShotDiagrams } from '@/ui/golf/diagrams/ShotDiagrams';
export { Figure, FigureTile, TileRow } from '@/ui/golf/FigureTile';
export { ModelName } from '@/ui/golf/ModelName';
export { PlayersStrip } from '@/ui/golf/PlayersStrip';
export { Scoreboard } from '@/ui/golf/Scoreboard';
export { holeResult, ScoreMark } from '@/ui/golf/ScoreMark';
export { SearchCourseButton } from '@/ui/golf/SearchCourseButton';
export { ShareBlock, ShareLine, ShareWays } from '@/ui/golf/ShareBlock';
export { TeeStrip } from '@/ui/golf/TeeStrip';
export { List } from '@/ui/lists/List';
export { ListRow, PersonRow, personRowHeight } from '@/ui/lists/ListRow';
export type { Refreshable } from '@/ui/lists/pulling';
export { SwipeRow } from '@/ui/lists/SwipeRow';
export { Colors } from '@/ui/look/Colors';
export { Fonts } from '@/ui/look/Fonts';
export { Icons } from '@/ui/look/Icons';
export { normalize } from '@/ui/look/normalize';
export { Ground, useTheme } from '@/ui/look/theme';
export { getClassicColor, hexToRgbA } from '@/ui/look/themeColors';
export { Animation } from '@/ui/motion/Animation';
export { nativeDriver } from '@/ui/motion/nativeDriver';
export { ProgressBar } from '@/ui/motion/ProgressBar';
export { useDrawsAttention } from '@/ui/motion/useDrawsAttention';
export { Banner, CourseBanner, GolferBanner } from '@/ui/page/Banner';
export { Card, CardRow, CardTitle } from '@/ui/page/Card';
export { Empty } from '@/ui/page/Empty';
export { Header, HeaderButton, Logo } from '@/ui/page/Header';
export { BusyAnimation, Loader } from '@/ui/page/Loader';
export { MyStatusBar } from '@/ui/page/MyStatusBar';
export { Page, type PageHandle } from '@/ui/page/Page';
export { PageTitle } from '@/ui/page/PageTitle';
export { PanelBar, PanelFoot, RoundButton } from '@/ui/page/PanelBar';
export { useHasPassed } from '@/ui/page/pageState';
export { SafeAreaViewComp } from '@/ui/page/SafeAreaViewComp';
export { SectionLoader } from '@/ui/page/SectionLoader';
export { ServerPage } from '@/ui/page/ServerPage';
export { Avatar, AvatarRow, Badge, NamedAvatar, OtherPeople, type Person } from '@/ui/pictures/Avatar';
export { coursePicture } from '@/ui/pictures/coursePicture';
export { HostedVideo, VideoPicture, VideoPlayer } from '@/ui/pictures/HostedVideo';
export { ImageUs } from '@/ui/pictures/ImageUs';
export { PhotoChoice } from '@/ui/pictures/PhotoChoice';
export { initialsPicture, isInitialsPicture, profilePicture } from '@/ui/pictures/profilePicture';
export { Carousel } from '@/ui/sliding/Carousel';
export { PageDots } from '@/ui/sliding/PageDots';
export { Pager } from '@/ui/sliding/Pager';
export { Ruler } from '@/ui/sliding/Ruler';
export { ScrollingRow } from '@/ui/sliding/ScrollingRow';
export { Slider } from '@/ui/sliding/Slider';
export { ValueSlider } from '@/ui/sliding/ValueSlider';
export { Wheel } from '@/ui/sliding/Wheel';
export { PageText } from '@/ui/text/PageText';
export { Text } from '@/ui/text/Text';
export { TextInput } from '@/ui/text/TextInput';
export { TextStroke } from '@/ui/text/TextStroke';
