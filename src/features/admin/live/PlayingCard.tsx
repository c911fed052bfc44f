/*
 * Shows one session that is playing and lets an administrator stop it or write to it. Both actions
 * go through the one `run` of `useSessionControl`, so they share a single note, and a later result
 * replaces an earlier one. `writing` decides whether the message row is mounted, which means that
 * closing it drops the draft. A session that can't be controlled gets no keys, and its card is
 * wrapped in a `ReadingStop` instead.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { appName } from "../../../lib/appName";
import type { AdminPlaying, AdminSession } from "../../../source/contract/administration";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Chip } from "../../../ui/kit/Chip";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import type { TapNode } from "../../../ui/press/types";
import { useSecondPress } from "../../../ui/press/useSecondPress";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { MessageRow } from "./MessageRow";
import { deliveryText } from "./sessionTexts";
import { useSessionControl } from "./useSessionControl";

type StopButtonProps = { user: string; preferFocus: boolean; onStop: () => void };

/** Takes a second press, since it ends what somebody else is watching. */
const StopButton = ({ user, preferFocus, onStop }: StopButtonProps) => {
  // `press` gets the action along with its id, and the hook decides when it runs; `armed` only
  // changes how the key looks and reads.
  const { armed, press } = useSecondPress<"stop">();
  // The spoken name starts with this label too, so an armed key for Ann reads "Stop playback?
  // Ann".
  const label = armed ? "Stop playback?" : "Stop";
  return (
    <Keycap
      size="sm"
      icon="close"
      variant={armed ? "danger" : "default"}
      label={label}
      accessibilityLabel={`${label} ${user}`}
      name="stop"
      preferFocus={preferFocus}
      onPress={() => press("stop", onStop)}
    />
  );
};

/**
 * Whatever is neither "Transcode" nor "DirectStream" falls through to direct play, so a further
 * method would be shown as that too.
 */
const MethodChip = ({ method }: Pick<AdminPlaying, "method">) => {
  if (method === "Transcode") return <Chip label="TRANSCODING" color={colors.warning} />;
  return <Chip label={method === "DirectStream" ? "DIRECT STREAM" : "DIRECT PLAY"} />;
};

const Viewer = ({ session, playing }: { session: AdminSession; playing: AdminPlaying }) => {
  const { user, client, appVersion, device } = session;
  // A missing version drops out before joining, so the app's name stands alone, without a trailing
  // space or a lone "v".
  const app = [appName(client), appVersion && `v${appVersion}`].filter(Boolean).join(" ");
  return (
    <Box style={styles.viewer}>
      <T size={17} weight="700" lines={1}>
        {user}
      </T>
      <T mono size={11} color={colors.muted} lines={1} style={styles.device}>
        {`${app} · ${device}`.toUpperCase()}
      </T>
      {playing.paused && <Chip label="PAUSED" />}
      <MethodChip method={playing.method} />
    </Box>
  );
};

/** Episodes have stills, songs covers, and everything else posters. */
const SHAPES: Readonly<Record<string, number>> = { Episode: 16 / 9, Audio: 1 };

const Picture = ({ picture, type }: Pick<AdminPlaying, "picture" | "type">) => {
  const { phone } = useLayout();
  const shape = SHAPES[type] ?? 2 / 3;
  // The area is fixed rather than a side, so wide, square and tall pictures take about the same
  // room. With 13,500, a square cover is 116 by 116, and a 16:9 still is √24,000 ≈ 155 wide and 87
  // high.
  const area = phone ? 5000 : 13_500;
  const width = Math.round(Math.sqrt(area * shape));
  return <Art uri={picture} width={width} height={Math.round(width / shape)} radius={10} placeholder />;
};

type PlayingCardProps = {
  session: AdminSession;
  playing: AdminPlaying;
  /** On a television, its first button takes the focus. */
  preferFocus: boolean;
  /**
   * Called after each stop or message, failed ones included, since a failure may mean that the
   * session is gone.
   */
  onChanged: () => void;
};

/** What somebody watches, and what can be done about it. */
export const PlayingCard = ({ session, playing, preferFocus, onChanged }: PlayingCardProps) => {
  const source = useSource();
  const [writing, setWriting] = useState(false);
  const messageKey = useRef<TapNode>(null);
  // Closing the row unmounts the field that may hold the focus. The hook gets the message key as a
  // place for it, and a string that changes whenever the row opens or closes.
  useFocusWhenGone(messageKey, String(writing));
  const { note, run } = useSessionControl(onChanged);
  // A session that leaves `canControl` undefined counts as controllable, so the keys go only when
  // it is explicitly denied.
  const { id, user, canControl = true } = session;
  const delivery = deliveryText(playing);

  // This resolves after a failure too, because `run` catches the operation's error and answers
  // false. `MessageRow` awaits it before it unlocks its Send key, so the promise shouldn't be made
  // to reject.
  const send = async (text: string) => {
    // What didn't arrive stays, to be sent again.
    if (await run(() => source.messageAdminSession(id, text), "Sent.")) setWriting(false);
  };

  const card = (
    <Glass role="group" aria-label={`${user}: ${playing.title}`} testID="admin-playing" style={styles.card}>
      <Picture {...playing} />
      <Box style={styles.content}>
        <Viewer session={session} playing={playing} />
        <T color={colors.textSoft} lines={1}>
          {playing.title}
        </T>
        <ProgressBar value={playing.progress} />
        {delivery !== "" && (
          <T size={13} color={colors.muted}>
            {delivery}
          </T>
        )}
        {canControl && (
          <Box style={styles.keys}>
            <StopButton
              user={user}
              preferFocus={preferFocus}
              onStop={() => run(() => source.stopAdminSession(id), "Stopped.")}
            />
            <Keycap
              ref={messageKey}
              size="sm"
              icon="quote"
              label="Message"
              accessibilityLabel={`Message ${user}`}
              selected={writing}
              onPress={() => setWriting(!writing)}
            />
          </Box>
        )}
        {writing && <MessageRow onSend={send} />}
        {note && (
          <T role="status" size={14} color={note.tone === "ok" ? colors.success : colors.warning}>
            {note.text}
          </T>
        )}
      </Box>
    </Glass>
  );
  return canControl ? card : <ReadingStop>{card}</ReadingStop>;
};

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "flex-start", gap: 18 },
  content: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 12 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  viewer: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
  device: { flexGrow: 1, flexShrink: 1 },
});
