import type { ReactNode } from 'react';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { deviceOperations } from '@/device';
import {
  Fonts,
  Ground,
  Header,
  Icons,
  MainButton,
  normalize,
  Page,
  PageText,
  PageTitle,
  ProgressBar,
  Text,
  useTheme,
} from '@/ui';

export type UpdateStep = 'ready' | 'running' | 'failed' | 'done';

type UpdatePageProps = {
  step: UpdateStep;
  /** What is updated: "Firmware". */
  subject: string;
  /** Of the device. */
  picture: string | undefined;
  /** In place of "Update", what goes on just now. */
  action?: string;
  /** How much has been sent. */
  percent: number;
  /** What a golfer looks at after a failure. */
  advice: readonly string[];
  onBack: () => void;
  /** What is said at the end, the second text smaller. */
  ends: readonly [string, string];
  /** What shows before the update. */
  children: ReactNode;
};

/** The page on which a device gets firmware or a course. The phone's display stays on meanwhile. */
export function UpdatePage({ step, subject, picture, action = 'Update', ...rest }: UpdatePageProps) {
  useEffect(() => {
    deviceOperations.turnScreen(true);
    return () => deviceOperations.turnScreen(false);
  }, []);

  const hasFailed = step === 'failed';
  return (
    <Page isDark="always" header={<Header isBack={step !== 'running'} />}>
      <Ground name="white">
        <Panel>
          <DevicePicture picture={picture} hasFailed={hasFailed} />
          <PageTitle first={hasFailed ? 'Update' : subject} second={hasFailed ? 'Failed' : action} />
          <StepContent step={step} {...rest} />
        </Panel>
      </Ground>
    </Page>
  );
}

function Panel({ children }: { children: ReactNode }) {
  const { ground: backgroundColor } = useTheme();
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor, gap: normalize(12), padding: normalize(20), borderRadius: normalize(20) },
      ]}
    >
      {children}
    </View>
  );
}

function DevicePicture({ picture, hasFailed }: { picture: string | undefined; hasFailed: boolean }) {
  const size = normalize(hasFailed ? 70 : 130);
  return (
    <Image
      source={hasFailed ? Icons.redcross : { uri: picture }}
      resizeMode="contain"
      style={{ width: size, height: size }}
    />
  );
}

type StepContentProps = Pick<UpdatePageProps, 'step' | 'percent' | 'advice' | 'onBack' | 'ends' | 'children'>;

function StepContent({ step, percent, advice, onBack, ends: [end, note], children }: StepContentProps) {
  if (step === 'running') return <Progress percent={percent} />;
  if (step === 'failed') {
    return (
      <>
        <Notes texts={advice} />
        <MainButton name="Back" onPress={onBack} />
      </>
    );
  }
  if (step === 'done') {
    return (
      <>
        <PageText role="alert">{end}</PageText>
        <PageText style={[styles.note, { fontSize: normalize(10), lineHeight: normalize(14) }]}>{note}</PageText>
      </>
    );
  }
  return children;
}

/** Short texts below each other. */
export function Notes({ texts }: { texts: readonly string[] }) {
  return (
    <View style={{ gap: normalize(4) }}>
      {texts.map((text) => (
        <PageText key={text}>{text}</PageText>
      ))}
    </View>
  );
}

function Progress({ percent }: { percent: number }) {
  const { text: color } = useTheme();
  const label = 'Updating';
  const figures = { color, fontFamily: Fonts.RobotoBold, fontSize: normalize(15) };
  return (
    <View style={[styles.progress, { gap: normalize(8) }]}>
      <ProgressBar label={label} percent={percent} />
      <View style={styles.row}>
        <PageText>{label}</PageText>
        <Text style={figures}>{`${Math.trunc(percent)}%`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { width: '100%', alignItems: 'center' },
  progress: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  note: { opacity: 0.7 },
});
