/*
 * Draws a channel as a card for narrow screens: what is on now, how far along it is, and a line of
 * details. Pressing the card chooses the running programme, or starts the channel if there is
 * none. The watch button is a sibling of the pressable card and not inside it, so it has a press
 * of its own.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { ChannelBadge } from "../ChannelBadge";
import { clock } from "../clock";
import { nextOn, nowOn, partOver } from "./guideWindow";
import type { RowProps } from "./RowProps";
import { rowFocus } from "./rowFocus";
import { WatchButton } from "./WatchButton";

/**
 * The list places its rows by these numbers without measuring each one, so the style below takes
 * its height from here.
 */
export const CHANNEL_CARD = { height: 84, gap: 8 };

const Card = ({ channel, guide, now, chosenId, onChoose }: RowProps) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  const { id, number, name, programs } = channel;
  // Nothing may be on now for two reasons, and the title tells them apart: "Off air" if the
  // channel has programmes at other times, "Live now" if it has none at all.
  const program = nowOn(channel, now);
  const next = nextOn(channel, now);
  // While the guide is loading, an empty list says nothing yet.
  const hasNoGuide = guide !== "loading" && programs.length === 0;

  // Parts that are missing or false are filtered out before joining. Channel 7, called News,
  // without programmes gives "7 · NEWS · NO GUIDE".
  const details = [
    number,
    name.toUpperCase(),
    next && `NEXT ${clock(next.start)} ${next.name.toUpperCase()}`,
    hasNoGuide && (guide === "failed" ? "GUIDE NOT LOADED" : "NO GUIDE"),
  ];
  // The panel needs a programme to show, so without one the press goes straight to watching.
  const open = () => (program ? onChoose({ program, channel }) : navigate({ name: "watch-live", channelId: id }));
  return (
    <Box style={styles.row}>
      <Tap
        role="button"
        name={`channel ${id}`}
        accessibilityLabel={`${number} ${name}, ${program?.name ?? ""}`.trim()}
        style={({ focused }) => [
          styles.card,
          program && chosenId === program.id && { borderColor: accent.color },
          rowFocus(focused, accent.color),
        ]}
        onPress={open}
      >
        <ChannelBadge channel={channel} size="sm" />
        <Box style={styles.texts}>
          {guide === "loading" && !program ? (
            <Skeleton width="70%" height={16} radius={8} />
          ) : (
            <T lines={1} size={15} weight="700">
              {program?.name ?? (programs.length > 0 ? "Off air" : "Live now")}
            </T>
          )}
          {program && <ProgressBar value={partOver(program, now)} height={3} />}
          <T mono lines={2} size={10} color={colors.muted}>
            {details.filter(Boolean).join(" · ")}
          </T>
        </Box>
        {/* The button beside it lies over this end. */}
        <Box style={styles.keyRoom} />
      </Tap>
      <Box style={styles.key}>
        <WatchButton channel={channel} />
      </Box>
    </Box>
  );
};

/** A channel on a phone, with what it shows now. */
export const ChannelCard = memo(Card);

/**
 * The texts start from no width and may shrink, so a long title is cut and leaves the room for the
 * button alone.
 */
const styles = StyleSheet.create({
  row: { height: CHANNEL_CARD.height },
  card: {
    flexGrow: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingLeft: 10,
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.09)",
    borderRadius: 14,
    backgroundColor: "rgba(255,255,255,0.05)",
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 7 },
  keyRoom: { width: 42 },
  key: { position: "absolute", right: 8, top: 24 },
});
