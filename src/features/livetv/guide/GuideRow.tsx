/*
 * Draws one channel's line for wider screens: a part of fixed width with its name and buttons,
 * then its programmes within the window. If none fall there, a skeleton or a block that starts the
 * channel takes their place. Arrow keys on the outer programmes ask the caller to turn the guide,
 * which moves the window for all lines. The memo skips a redraw as long as the props stay the
 * same.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { Icon } from "../../../ui/icons/Icon";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapKeyEvent } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { ChannelBadge } from "../ChannelBadge";
import { FavoriteStar } from "./FavoriteStar";
import { ProgramSkeleton } from "./GuideSkeletons";
import { programsIn } from "./guideWindow";
import { ProgramBlock } from "./ProgramBlock";
import type { RowProps } from "./RowProps";
import { rowFocus } from "./rowFocus";
import { WatchButton } from "./WatchButton";

/**
 * Also handed to the list, which multiplies height plus gap to place each line. A height set
 * elsewhere would make lines overlap or drift apart.
 */
export const GUIDE_ROW = { height: 64, gap: 6 };

const Row = (props: RowProps) => {
  const { channel } = props;
  // The group goes before the category, and missing parts are dropped: channel 12 in the group
  // News, in HD, reads "12 · NEWS · HD".
  const about = [channel.number, (channel.group ?? channel.category).toUpperCase(), channel.hd && "HD"];
  return (
    <Box style={styles.row}>
      <Box style={styles.channel}>
        <ChannelBadge channel={channel} />
        <Box style={styles.names}>
          {/* Subscriptions tell "UK | SKY CINEMA HD" from "FHD" at the end. */}
          <T lines={2} size={13} weight="700">
            {channel.name}
          </T>
          <T mono lines={1} size={10} color={colors.muted}>
            {about.filter(Boolean).join(" · ")}
          </T>
        </Box>
        <FavoriteStar channel={channel} />
        <WatchButton channel={channel} />
      </Box>
      <Box style={styles.programs}>
        <Programs {...props} />
      </Box>
    </Box>
  );
};

const Programs = ({ channel, guide, windowStart, now, chosenId, recorded, onChoose, onTurn }: RowProps) => {
  const { width, gutter } = useLayout();
  // The window decides, not the whole list: a channel whose programmes all lie outside it gets the
  // live block as well.
  const shown = programsIn(channel, windowStart);
  if (shown.length === 0) return guide === "loading" ? <ProgramSkeleton /> : <LiveBlock {...{ channel, guide }} />;

  /** Beyond the last programme come later hours, and before the first one earlier ones, until the guide is at now. */
  const turn = (event: TapKeyEvent, place: number) => {
    // With three programmes shown, Right turns from place 2 and Left from place 0. A single one
    // answers to both.
    const isLater = event.key === "ArrowRight" && place === shown.length - 1;
    const isEarlier = event.key === "ArrowLeft" && place === 0 && windowStart > now;
    // After a failure, or between the outer programmes, the key is left to its usual work of
    // moving the focus.
    if (guide === "failed" || !(isLater || isEarlier)) return;
    // Taken even while the guide is loading, when nothing turns, so that the key doesn't carry the
    // focus out of the line meanwhile.
    event.preventDefault();
    // Turned again before they have come, the guide would lose the programme that has the focus.
    if (guide === "listed") onTurn(isLater ? 1 : -1);
  };
  // The room is what the page's gutters and the channel's part leave: a width of 1280 with gutters
  // of 40 gives 1280 − 80 − 300 = 900.
  return shown.map(({ program, until }, place) => (
    <ProgramBlock
      key={program.id}
      program={program}
      until={until}
      channelName={channel.name}
      windowStart={windowStart}
      room={width - 2 * gutter - CHANNEL_WIDTH}
      now={now}
      chosen={program.id === chosenId}
      recorded={recorded.has(program.id)}
      onPress={() => onChoose({ program, channel })}
      onKeyDown={(event) => turn(event, place)}
    />
  ));
};

/** Whatever the channel shows, it can be watched. */
const LiveBlock = ({ channel, guide }: Pick<RowProps, "channel" | "guide">) => {
  // There is no programme to choose here, so a press goes straight to the player.
  const { navigate } = useRouter();
  const { accent } = useTheme();
  return (
    <Tap
      role="button"
      testID="guide-live-block"
      accessibilityLabel={`Watch ${channel.name} live`}
      style={({ focused, hovered }) => [styles.live, hovered && styles.hovered, rowFocus(focused, accent.color)]}
      onPress={() => navigate({ name: "watch-live", channelId: channel.id })}
    >
      <Icon name="play" size={16} color={accent.color} />
      <T lines={1} size={14} weight="600" style={styles.liveName}>
        {`${channel.name} · Live now`}
      </T>
      <T mono lines={1} size={10} color={colors.muted}>
        {guide === "failed" ? "GUIDE NOT LOADED" : "NO GUIDE"}
      </T>
    </Tap>
  );
};

/** A channel's line in the guide. */
export const GuideRow = memo(Row);

/**
 * The guide's head and its skeleton use this width too, so the times stand above the programmes
 * they belong to.
 */
export const CHANNEL_WIDTH = 300;

/**
 * Programmes are clipped at the edge of their part, so one that reaches past it can't cover the
 * channel's name and buttons.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", height: GUIDE_ROW.height },
  channel: { width: CHANNEL_WIDTH, flexDirection: "row", alignItems: "center", paddingRight: 10 },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3, marginLeft: 12, marginRight: 4 },
  programs: { flexGrow: 1, flexShrink: 1, flexBasis: 0, overflow: "hidden" },
  live: {
    flexGrow: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    margin: 2,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderStyle: "dashed",
    borderColor: "rgba(255,255,255,0.16)",
    borderRadius: 10,
  },
  liveName: { flexShrink: 1 },
  hovered: { borderColor: "rgba(255,255,255,0.4)" },
});
