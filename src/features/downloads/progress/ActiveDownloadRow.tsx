/*
 * Draws one download as a row: a picture and a name that open its title, a progress bar with the
 * status below it, and buttons that fit the state. The buttons send their commands straight to the
 * source and keep no state of their own; the row changes when a new item arrives through its
 * props. Because the row is memoized, an update has to come as a new object, as an item changed in
 * place wouldn't redraw it.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import type { DownloadItem } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { downloadStatus } from "./downloadStatus";
import { StatusLine } from "./StatusLine";

type ActiveDownloadRowProps = {
  item: DownloadItem;
  /**
   * Makes the picture, the name and the bar smaller.
   */
  compact?: boolean;
  /** Called before the title opens. */
  onOpen?: () => void;
};

/**
 * States that aren't listed here get the theme's accent color.
 */
const BAR_COLORS = { done: colors.success, failed: colors.danger };

const RowButtons = ({ item: { id, name, state } }: { item: DownloadItem }) => {
  const source = useSource();
  if (state === "done") return null;
  // Both states are brought back by the same resumeDownload. Only the icon and the label tell a
  // retry from a resume.
  const isStopped = state === "paused" || state === "failed";
  return (
    <>
      {isStopped ? (
        <Keycap
          size="sm"
          icon={state === "failed" ? "refresh" : "play"}
          accessibilityLabel={`${state === "failed" ? "Retry" : "Resume"} ${name}`}
          onPress={() => void source.resumeDownload(id)}
        />
      ) : (
        <Keycap
          size="sm"
          icon="pauseSmall"
          accessibilityLabel={`Pause ${name}`}
          onPress={() => void source.pauseDownload(id)}
        />
      )}
      <Keycap
        size="sm"
        icon="close"
        accessibilityLabel={`Cancel ${name}`}
        onPress={() => void source.deleteDownload(id)}
      />
    </>
  );
};

/** A download with how far it is, and what can be done with it. */
export const ActiveDownloadRow = memo(({ item, compact = false, onOpen }: ActiveDownloadRowProps) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  const { titleId, episodeId, name, episodeLabel, image, state, progress } = item;
  // The link's address and the press use this same route, so they can't lead to different places.
  const title: Route = { name: "title", id: titleId, episodeId };
  const open = () => {
    onOpen?.();
    navigate(title);
  };
  const { phone } = useLayout();
  // A phone gets the small picture even when the row isn't compact, which leaves more width for
  // the texts.
  const picture = compact || phone ? { width: 72, height: 40 } : { width: 96, height: 54 };
  // Picture and name open the same title, but only the picture is a link for the keyboard and
  // screen readers. The name is hidden from them and skipped by Tab, so the same target isn't
  // offered twice. The group's label leaves out an episode label that is missing.
  return (
    <Box
      role="group"
      aria-label={[name, episodeLabel, downloadStatus(item).text].filter(Boolean).join(", ")}
      testID="download-row"
      style={styles.row}
    >
      <Tap
        role="link"
        accessibilityLabel={`Open ${name}`}
        href={addressOf(title)}
        onPress={open}
        style={({ focused }) => [styles.picture, focusRing(focused, accent.color)]}
      >
        <Art uri={image} {...picture} radius={8} opacity={state === "queued" ? 0.55 : 1} />
      </Tap>
      <Box style={styles.texts}>
        <Tap tabIndex={-1} aria-hidden onPress={open} style={styles.name}>
          <T size={compact ? 14 : 16} weight="700" lines={1}>
            {name || "Download"}
          </T>
        </Tap>
        {episodeLabel && (
          <T mono size={10} lines={1} color={accent.color}>
            {episodeLabel.toUpperCase()}
          </T>
        )}
        <ProgressBar
          value={progress}
          height={compact ? 4 : 6}
          color={BAR_COLORS[state as keyof typeof BAR_COLORS] ?? accent.color}
        />
        <StatusLine item={item} lines={phone ? 2 : 1} />
      </Box>
      <RowButtons item={item} />
    </Box>
  );
});

/**
 * The texts start from a width of 0 and take what the picture and the buttons leave, so a long
 * name is cut off and doesn't push the buttons out. The name is only as wide as its text, which
 * keeps the empty space beside it from opening the title.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  picture: { borderRadius: 8 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 5 },
  name: { maxWidth: "100%", alignSelf: "flex-start" },
});
