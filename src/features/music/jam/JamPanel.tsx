/*
 * Shows the Jam side of the player: an invitation to start one, or the running Jam with its code,
 * its members and the way out. Which of the two appears depends on the audio store alone, so the
 * panel changes over by itself when a Jam begins or ends. Members and settings are read from that
 * same jam object, and no copy of them is held here.
 */
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import type { Jam } from "../../../source/contract/jam";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useSource } from "../../../source/SourceProvider";
import { Avatar } from "../../../ui/kit/Avatar";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import { Switch } from "../../../ui/kit/Switch";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { JamCode } from "./JamCode";
import { JamStartKey } from "./JamStartKey";

/** Who listens along, and how others join. */
export const JamPanel = () => {
  // Selecting just the jam spares the panel from rendering again for other changes of the player,
  // such as its position.
  const jam = useAudio((audio) => audio.jam);
  return jam ? <RunningJam jam={jam} /> : <NoJam />;
};

/**
 * The start key draws nothing for a user who may not start a Jam; the texts around it stay.
 */
const NoJam = () => (
  <Box style={styles.column}>
    <Heading size={24}>Listen together</Heading>
    <T weight="500" color={colors.textSoft}>
      Start a Jam and share the code. Friends on any Velmoria device join in, hear the same song at the same moment, and
      add their own picks to one shared queue.
    </T>
    <Box style={styles.start}>
      <JamStartKey size="lg" />
    </Box>
    <T mono size={10} color={colors.faint}>
      RUNS ON JELLYFIN SYNCPLAY · NO THIRD-PARTY SERVICE
    </T>
  </Box>
);

const RunningJam = ({ jam }: { jam: Jam }) => {
  const source = useSource();
  // Leaving goes through the player, while the setting below goes straight to the source.
  const leaveJam = useAudio((audio) => audio.leaveJam);
  const { accent } = useTheme();
  const { jamHostLock } = useFeatures();
  const { members, guestsCanControl } = jam;
  // Tells whether this user is the host: one and the same member has to be both me and host. In
  // the list below, isHost is a different value, that of the member being drawn. With Ben as host
  // and Ana looking, Ben's line says HOST, but Ana gets no switch.
  const isHost = members.some((member) => member.isMe && member.isHost);
  return (
    <Box style={styles.column}>
      <JamCode code={jam.code} />
      <Eyebrow>{`LISTENING · ${members.length}`}</Eyebrow>
      <Box role="list" style={styles.members}>
        {members.map(({ id, name, color, isHost, isMe }) => (
          <Box key={id} role="listitem" style={styles.member}>
            <Avatar name={name} color={color} size={36} />
            <T weight="700" lines={1} style={styles.name}>
              {isMe ? `${name} (you)` : name}
            </T>
            {isHost && (
              <T mono size={11} weight="700" color={accent.color}>
                HOST
              </T>
            )}
            <Box style={styles.here} />
          </Box>
        ))}
      </Box>
      {isHost && jamHostLock && (
        <Box style={styles.setting}>
          <Box style={styles.name}>
            <T weight="700">Guests can control playback</T>
            <T size={13} color={colors.muted}>
              Off: guests can still add songs, only you pause and skip.
            </T>
          </Box>
          <Switch
            label="Guests can control playback"
            value={guestsCanControl}
            onChange={(value) => void source.jamSettings({ guestsCanControl: value }).catch(() => {})}
          />
        </Box>
      )}
      <Keycap label="Leave Jam" variant="danger" onPress={leaveJam} />
    </Box>
  );
};

/**
 * A basis of 0 with a minimum width of 0 lets a long name shrink and be cut to its line, instead
 * of pushing the host mark and the dot out of the row. The text beside the switch uses the same
 * style for the same reason.
 */
const styles = StyleSheet.create({
  column: { gap: 18 },
  start: { flexDirection: "row" },
  members: { gap: 10 },
  member: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  here: {
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.success,
    ...web({ boxShadow: `0 0 8px ${colors.success}` }),
  },
  setting: {
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    padding: 14,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: colors.line,
  },
});
