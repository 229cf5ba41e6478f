/*
 * Shows a frequent question with its answer and takes a yes or no on whether it helped. The
 * content comes from the route's parameters, and a picture, answer or video that the entry lacks
 * is left out. Feedback marks the pressed face at once, sends the choice and goes back to the last
 * accepted one if the request fails; a no also leads on to the problem report.
 */
import { useRef, useState } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { Fonts, Header, HostedVideo, Icons, ImageUs, normalize, Page, PageText, ServerPage, useTheme } from '@/ui';

/** The answer to a question, and whether it helped. */
export function FaqResult() {
  const { data } = useRoute<'FaqResult'>().params ?? {};
  const { line } = useTheme();
  // Opened without an entry, the page has just its header. Hooks must stay above this return, as
  // React needs the same ones at each render.
  if (!data) return <Page header={<Header />} />;

  const { _id: id, question, answer, image, videoLink } = data;
  return (
    <Page margin="cards" header={<Header />}>
      <PageText role="heading" style={[styles.question, { fontSize: normalize(16), lineHeight: normalize(20) }]}>
        {question}
      </PageText>
      <View style={[styles.line, { backgroundColor: line }]} />
      {!!image && (
        <ImageUs
          source={{ uri: AppConfig.IMAGE_URL + image }}
          defaultSource={Icons.imageLoading as number}
          resizeMode="cover"
          style={{ width: '100%', height: normalize(220), borderRadius: normalize(10) }}
        />
      )}
      {!!answer && <ServerPage html={answer} title={question} />}
      {!!videoLink && <HostedVideo link={videoLink} title={question} style={{ borderRadius: normalize(10) }} />}
      <Feedback id={id} />
    </Page>
  );
}

function Feedback({ id }: { id: string }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  // Undefined until a face is pressed, which is why the faces compare with true and false: at
  // first neither is chosen and both are faint.
  const [helped, setHelped] = useState<boolean>();
  /** What the server knows: a press that it doesn't take falls back to this. */
  const stored = useRef(helped);
  const { send } = useRequest(masterActions, 'faqFeedback', {
    // Takes the choice from the request that succeeded, as a later press may have changed the
    // state since.
    success: (_, { feedback_type }) => {
      stored.current = feedback_type;
    },
    // If a yes was accepted and a following no fails, the smile is marked again; if the very first
    // press fails, neither face is.
    failure: () => setHelped(stored.current),
  });

  // Marking waits for the connection along with sending, so a face isn't marked for a choice that
  // was never sent.
  function answer(feedback_type: boolean) {
    whenConnected(() => {
      setHelped(feedback_type);
      send({ faq_id: id, feedback_type });
    });
  }

  const question = `${translate('did this answer')}?`;
  return (
    <View role="radiogroup" aria-label={question} style={[styles.feedback, { gap: normalize(12) }]}>
      <PageText>{question}</PageText>
      <View style={[styles.faces, { gap: normalize(24) }]}>
        <Face picture={Icons.smile} name={translate('yes')} isChosen={helped === true} onPress={() => answer(true)} />
        <Face
          picture={Icons.sad}
          name={translate('no')}
          isChosen={helped === false}
          onPress={() => {
            // Not waited for: the report opens whatever becomes of the feedback.
            answer(false);
            navigation.navigate('ProblemType');
          }}
        />
      </View>
    </View>
  );
}

type FaceProps = { picture: ImageSourcePropType; name: string; isChosen: boolean; onPress: () => void };

/**
 * The tint draws the picture in the theme's text colour, so it stands out on light and dark pages
 * alike.
 */
function Face({ picture, name, isChosen, onPress }: FaceProps) {
  const { text } = useTheme();
  const side = normalize(40);
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={name}
      onPress={onPress}
      hitSlop={6}
      style={!isChosen && styles.faint}
    >
      <Image source={picture} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  question: { fontFamily: Fonts.RobotoBold },
  line: { width: '100%', height: 1 },
  feedback: { alignItems: 'center', padding: 12 },
  faces: { flexDirection: 'row' },
  faint: { opacity: 0.5 },
});
