/*
 * Shows one programme at large: picture, channel, name, details, and the buttons to watch and to
 * record. ProgramPanel compares the programme with the given moment once, and the result sets the
 * wording, the lamp, the colour and the progress bar. The layout sets the picture's size and
 * whether the details stand before or after the buttons. RecordButton asks the source by itself
 * whether recording is allowed, while what is already recorded comes in from outside. The skeleton
 * shares pictureSize with the panel, so both pictures take the same room.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { Recording } from "../../../source/contract/livetv";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Icon } from "../../../ui/icons/Icon";
import { Chip } from "../../../ui/kit/Chip";
import { Keycap } from "../../../ui/kit/Keycap";
import { Led } from "../../../ui/kit/Led";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { type Layout, useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { ChannelBadge } from "../ChannelBadge";
import { dayAndClockSpan } from "../clock";
import { FavoriteStar } from "./FavoriteStar";
import { isOn, partOver } from "./guideWindow";
import { recordingRightQuery } from "./liveQueries";
import type { Chosen } from "./RowProps";

type ProgramPanelProps = Chosen & {
  /**
   * In milliseconds, like the programme's start and end. Everything here is judged by this one
   * value, so the parts can't disagree about what is on.
   */
  now: number;
  /** Absent for what isn't recorded. */
  recording?: Recording;
  /** False where its name stands above it. */
  titled?: boolean;
};

type Sizes = Pick<Layout, "stacked" | "low" | "tv">;

/**
 * Stacked is asked first and wins over the other two. The fixed sizes keep a shape of about 16:9.
 */
const pictureSize = ({ stacked, low, tv }: Sizes) => {
  // Without "as const" the width would widen to string, which PictureProps doesn't accept.
  if (stacked) return { width: "100%", height: 150 } as const;
  return tv || low ? { width: 240, height: 135 } : { width: 380, height: 214 };
};

/** Holds the panel's place, so that the guide below doesn't move when it comes. */
export const ProgramPanelSkeleton = () => {
  // The height is set outright because the grey shapes don't fill it: stacked, they and their gaps
  // come to 150 + 14 + 28 + 12 + 16 = 220 of the 424 held.
  const layout = useLayout();
  return (
    <Box
      style={[layout.stacked ? styles.column : styles.row, { height: layout.stacked ? 424 : layout.tv ? 217 : 250 }]}
    >
      <Skeleton {...pictureSize(layout)} radius={16} />
      <Box style={styles.texts}>
        <Skeleton width="45%" height={28} radius={10} />
        <Skeleton width="30%" height={16} radius={8} />
      </Box>
    </Box>
  );
};

/**
 * The start counts as on, the end doesn't. A programme from 20:00 to 21:00 is "UP NEXT" at 19:59,
 * "ON NOW" at 20:00 and "EARLIER" at 21:00. "UP NEXT" covers whatever starts later, however far
 * ahead.
 */
const whenOf = ({ program, now }: Pick<ProgramPanelProps, "program" | "now">) => {
  if (isOn(program, now)) return "ON NOW";
  return program.start > now ? "UP NEXT" : "EARLIER";
};

/** A programme with all that is known of it, and what can be done with it. */
export const ProgramPanel = ({ program, channel, now, recording, titled = true }: ProgramPanelProps) => {
  const { phone, tv, low, stacked } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const when = whenOf({ program, now });
  // Tells that the programme is running at this moment. program.isLive is a separate matter and
  // only adds a chip.
  const live = when === "ON NOW";
  // Built once and placed in one of two spots below. The progress bar needs the check for live: it
  // ensures that end lies after start, so partOver never divides by zero and stays from 0 to below
  // 1.
  const details = (
    <>
      <Box style={styles.chips}>
        <Chip label={dayAndClockSpan(program)} />
        <Chip label={program.category.toUpperCase()} />
        {program.isLive && <Chip label="LIVE" color={colors.danger} />}
        {program.isNew && <Chip label="PREMIERE" color={accent.color} />}
        {channel.hd && <Chip label="HD" />}
      </Box>
      {program.description !== "" && (
        <T lines={2} size={15} color={colors.textSoft} style={styles.description}>
          {program.description}
        </T>
      )}
      {live && <ProgressBar value={partOver(program, now)} label="How much is over" style={styles.progress} />}
    </>
  );
  // Watching goes by the channel's id alone, so it opens the channel also when the programme shown
  // is over or still to come. The record button goes as soon as now reaches the programme's end.
  return (
    <Box style={stacked ? styles.column : styles.row}>
      <ProgramPicture {...{ program, channel }} {...pictureSize({ stacked, low, tv })} />
      <Box style={[styles.texts, (tv || low) && styles.dense]}>
        <Box style={styles.line}>
          <ChannelBadge channel={channel} size="sm" />
          {live && <Led on size={8} color={colors.danger} />}
          <T mono lines={1} size={12} weight="700" style={styles.shrinks}>
            <T mono lines={1} size={12} weight="700" color={live ? colors.danger : colors.muted}>
              {when}
            </T>
            <T mono size={12} weight="700">
              {` · ${channel.name.toUpperCase()}`}
            </T>
          </T>
          {/* Elsewhere it stands in the channel's row. */}
          {phone && <FavoriteStar channel={channel} />}
        </Box>
        {titled && (
          <Heading level={2} size={phone || tv || low ? 22 : 30}>
            {program.name}
          </Heading>
        )}
        {!low && details}
        <Box style={styles.keys}>
          <Keycap
            icon="play"
            label="Watch live"
            variant="primary"
            testID="watch-live"
            preferFocus
            onPress={() => navigate({ name: "watch-live", channelId: channel.id })}
          />
          {program.end > now && <RecordButton {...{ program, now, recording }} />}
        </Box>
        {/* In a low window the buttons come first, or they would be out of sight. */}
        {low && details}
      </Box>
    </Box>
  );
};

/**
 * Waiting is asked before the time, so a recording without a tuner says so even while its
 * programme runs.
 */
const recordLabel = ({ program, now, recording }: RecordButtonProps) => {
  if (!recording) return "Record";
  if (recording.waits) return "Waiting for a tuner";
  return isOn(program, now) ? "Recording" : "Will be recorded";
};

type RecordButtonProps = Pick<ProgramPanelProps, "program" | "now" | "recording">;

const RecordButton = (props: RecordButtonProps) => {
  const { program, recording } = props;
  const source = useSource();
  // Undefined until the answer is there, so the button stays away while loading as well as when
  // recording isn't allowed.
  const { data: canRecord } = useQuery(recordingRightQuery);
  if (!canRecord) return null;
  // A press asks for the opposite of what the recording prop says, so a waiting recording is
  // called off too. Label and colour follow that prop, not the press: when the request fails, the
  // button stays as it was.
  return (
    <Keycap
      icon="record"
      name="record"
      label={recordLabel(props)}
      variant={recording && !recording.waits ? "danger" : "default"}
      onPress={() => void source.setRecording(program.id, !recording).catch(() => {})}
    />
  );
};

type PictureProps = Chosen & { width: number | "100%"; height: number };

const ProgramPicture = ({ program, channel, width, height }: PictureProps) => {
  // Holds the address that failed rather than a plain yes or no. When the panel moves on to a
  // channel with another logo, the two differ and the new logo gets its try without a reset.
  const [failed, setFailed] = useState<string>();
  if (program.image) return <Art uri={program.image} alt="" width={width} height={height} radius={16} />;
  // The well has the picture's full size whatever stands in it, so the texts beside it don't move
  // when a logo gives way to the icon and name.
  return (
    <Box style={[styles.well, { width, height }]}>
      {channel.logoLarge && failed !== channel.logoLarge ? (
        <Art
          uri={channel.logoLarge}
          alt=""
          fit="contain"
          placeholder={false}
          width="56%"
          height="56%"
          onError={() => setFailed(channel.logoLarge)}
        />
      ) : (
        <>
          <Icon name="live" size={40} color={colors.faint} />
          <T lines={2} size={13} weight="700" color={colors.muted} style={styles.centred}>
            {channel.name.toUpperCase()}
          </T>
        </>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 28 },
  column: { gap: 14 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 12 },
  dense: { gap: 8 },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  shrinks: { flexShrink: 1 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  description: { maxWidth: 640, lineHeight: 22 },
  progress: { maxWidth: 420 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 12, marginTop: 4 },
  well: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    borderRadius: 16,
    backgroundColor: colors.well,
  },
  centred: { textAlign: "center", paddingHorizontal: 16 },
});
