/*
 * Draws one notification with the buttons that its type, its data and its read state call for.
 * buttonsOf picks the buttons, useNotificationActions supplies what they do, and run tracks the
 * one whose request is under way. The text itself becomes pressable only where a tap has a
 * meaning. Declining a friend takes a detour through a confirmation box.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { timeAgo } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useNotificationActions } from '@/screens/home/notifications/useNotificationActions';
import type { AppNotification } from '@/store/friends/records';
import { Avatar, ConfirmBox, Fonts, normalize, SmallButton, Text, useTheme } from '@/ui';

/**
 * What onPress returns matters: a promise makes the button show as busy until it settles.
 */
type Button = { name: Phrase; onPress: () => unknown; isMain?: boolean };

/** While they are unread, only their buttons take presses; any other one counts as read with a tap. */
const questions: readonly string[] = ['round_request_received', 'friend_request_received', 'post_round_notification'];

/** Somebody or something that the golfer is told of, with what can be done about it. */
export function NotificationItem({ data: notification }: { data: AppNotification }) {
  const translate = useTranslate();
  const { text: color, faint } = useTheme();
  const actions = useNotificationActions(notification);
  const [isDeclining, setIsDeclining] = useState(false);
  /** The button whose request runs. */
  const [running, setRunning] = useState<Phrase | null>(null);
  const { title, description, icon, createdAt, isRead, notification_type } = notification;
  // Declining only opens the box here; the request is sent from the box's yes.
  const buttons = buttonsOf(notification, actions, () => setIsDeclining(true));
  function run(name: Phrase, act: () => unknown): void {
    const request = act();
    // An action that merely navigates returns no promise, and the buttons stay as they are.
    if (!(request instanceof Promise)) return;
    setRunning(name);
    // Runs after success and failure alike, so a failed request frees the buttons again. While a
    // name is set all buttons are disabled, which keeps a second request from starting beside the
    // first.
    request.finally(() => setRunning(null));
  }
  // Once read, it opens only if it leads somewhere. Unread, it opens if it has no buttons or isn't
  // a question: a promo_notification opens despite its two buttons, a friend request with a
  // friend_id doesn't, and one without it does, since it would otherwise offer nothing to press.
  const opens = isRead ? actions.leadsOn : !buttons.length || !questions.includes(notification_type);
  const time = timeAgo(createdAt);
  const texts = (
    <View style={[styles.row, { gap: normalize(12) }]}>
      <Avatar picture={icon} name={title} size={45} />
      <View style={[styles.texts, { gap: normalize(4) }]}>
        <Text style={[styles.text, sized(13), { color }, !isRead && styles.new]}>{title}</Text>
        {Boolean(description) && <Text style={[styles.text, sized(12), { color: faint }]}>{description}</Text>}
        {time !== '' && <Text style={[styles.text, sized(10), { color: faint }]}>{time}</Text>}
      </View>
    </View>
  );
  // The same texts are drawn with or without the Pressable around them, so a row looks alike in
  // both cases.
  return (
    <View style={{ gap: normalize(8), paddingVertical: normalize(12) }}>
      {opens ? (
        <Pressable
          role="button"
          aria-label={[title, description, time].filter(Boolean).join(', ')}
          onPress={actions.open}
        >
          {texts}
        </Pressable>
      ) : (
        texts
      )}
      {buttons.length > 0 && (
        <View style={[styles.row, styles.buttons, { gap: normalize(8) }]}>
          {buttons.map(({ name, onPress, isMain }) => (
            <SmallButton
              key={name}
              name={translate(name)}
              look={isMain ? 'blue' : 'framed'}
              busy={name === running}
              disabled={running !== null}
              onPress={() => run(name, onPress)}
            />
          ))}
        </View>
      )}
      <ConfirmBox
        visible={isDeclining}
        title="Are you sure you want to delete request?"
        description="You cannot undo this action."
        needsAnswer
        onNoPress={() => setIsDeclining(false)}
        onYesPress={() => {
          // The box goes before the request starts, so the progress shows on the row's own decline
          // button, whose name is passed to run.
          setIsDeclining(false);
          run('decline', () => actions.answerFriend(false));
        }}
      />
    </View>
  );
}

/**
 * Lines are 1.35 times as high as the letters: size 13 gives 17.55 before scaling.
 */
const sized = (size: number) => ({ fontSize: normalize(size), lineHeight: normalize(size * 1.35) });

/** What the golfer can press; a button whose data the server has left out isn't there. */
function buttonsOf(
  { notification_type, isRead, notification_data }: AppNotification,
  actions: ReturnType<typeof useNotificationActions>,
  decline: () => void,
): Button[] {
  // The data may be absent altogether; every id is then undefined and the checks below fail.
  const { team_id, friend_id, round_id, view_now } = notification_data ?? {};
  const main = (name: Phrase, onPress: () => unknown): Button => ({ name, onPress, isMain: true });
  // Stands before the check for read ones, so joining stays possible after it was read.
  if (notification_type === 'tournament_start') return [main('join', actions.joinTournament)];
  if (notification_type === 'round_request_received' && team_id) {
    // A round that was read can still be looked at, though no longer answered.
    if (isRead) return [main('view', actions.open)];
    return [{ name: 'not now', onPress: actions.markRead }, main('join', actions.joinRound)];
  }
  // The types below lose their buttons once read. Moving this line up would take them from
  // tournaments and rounds too.
  if (isRead) return [];
  if (notification_type === 'friend_request_received' && friend_id) {
    return [{ name: 'decline', onPress: decline }, main('accept', () => actions.answerFriend(true))];
  }
  if (notification_type === 'promo_notification') {
    // Both answers do the same: they mark the notification as read.
    return [{ name: 'no, thanks', onPress: actions.markRead }, main('yes, please!', actions.markRead)];
  }
  if (notification_type === 'post_round_notification' && round_id) {
    return [view_now ? main('view now', actions.viewReport) : main('Send To Me', actions.sendReport)];
  }
  // Unknown types and those without their id end here, and a tap on the text is left to them.
  return [];
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
  text: { fontFamily: Fonts.RobotoRegular },
  new: { fontFamily: Fonts.RobotoBold },
  buttons: { justifyContent: 'flex-end' },
});
