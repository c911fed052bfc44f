/*
 * Lists what another of the user's devices holds and offers to download it here, one by one or all
 * together. OtherDeviceDownloads looks up each item among the downloads of this device and keeps
 * the result in states, in the same order as items. From these results each Row gets its note or
 * its button, and the button for all gets its list. Since they come from useDownloads, the rows
 * follow when a download begins here. A stale device can be forgotten from its panel.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import type { DownloadItem, SyncDevice, SyncedDownload } from "../../../source/contract/downloads";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { sameDownload } from "../../../source/deviceDownloads/sameDownload";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Icon } from "../../../ui/icons/Icon";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { formatLastSeen } from "../sync/formatLastSeen";
import { isStale, stateText } from "./deviceRules";
import { PLATFORM_LOOKS } from "./platformLooks";

/**
 * Without a matching download on this device, here is undefined, and that is what lets the row
 * offer its button.
 */
type RowProps = { item: SyncedDownload; deviceName: string; here: Pick<DownloadItem, "state"> | undefined };

/**
 * Opacity, progress bar and status text tell of the item on the other device, while the note at
 * the end of the row tells of this one. An item that is merely requested over there gets no
 * button, as that device doesn't hold it yet.
 */
const Row = ({ item, deviceName, here }: RowProps) => {
  const source = useSource();
  const { accent } = useTheme();
  const { phone } = useLayout();
  const { titleId, episodeId, name, episodeLabel, image, state, progress } = item;
  // Missing parts drop out, so an item without an episode label is read out by its name alone,
  // with no stray comma.
  const spokenName = [name, episodeLabel].filter(Boolean);
  const status = stateText(item);
  // A failure isn't shown here. As long as this device holds nothing of the item, the button stays
  // for another try.
  const download = () => void source.startDownload(titleId, episodeId).catch(() => {});
  return (
    <Box role="group" aria-label={`${spokenName.join(", ")} on ${deviceName}`} style={styles.row}>
      <Art uri={image} width={80} height={45} radius={8} opacity={state === "done" ? 1 : 0.6} />
      <Box style={styles.texts}>
        <T weight="700" lines={1}>
          {name}
        </T>
        {episodeLabel && (
          <T mono size={10} lines={1} color={accent.color}>
            {episodeLabel.toUpperCase()}
          </T>
        )}
        {(state === "downloading" || state === "paused") && <ProgressBar value={progress} height={3} />}
        <T mono size={10} weight="700" lines={2} color={status.color} style={styles.status}>
          {status.text}
        </T>
      </Box>
      {here ? (
        <T mono size={10} weight="700" color={colors.success}>
          {here.state === "done" ? "✓ HERE TOO" : "DOWNLOADING HERE"}
        </T>
      ) : (
        state !== "requested" && (
          <Keycap
            size="sm"
            icon="download"
            label={phone ? undefined : "Download here"}
            accessibilityLabel={`Download ${spokenName.join(" ")} here`}
            onPress={download}
          />
        )
      )}
    </Box>
  );
};

type OtherDeviceDownloadsProps = { device: SyncDevice; items: readonly SyncedDownload[] };

/** What another of the user's devices holds, and the buttons that bring it here. */
export const OtherDeviceDownloads = ({ device, items }: OtherDeviceDownloadsProps) => {
  const source = useSource();
  const { accent } = useTheme();
  const { id, name, platform, lastSeen } = device;
  // Progress changes nothing here.
  const states = useDownloads((held) =>
    items.map((item) => held.find((one) => sameDownload(item, one))?.state ?? "missing"),
  );
  // One moment serves both the check for staleness and the text, so the two can't disagree within
  // a render.
  const now = Date.now();
  const stale = isStale(device, now);
  // A device without items gets a panel only when it is stale, as this is where it can be
  // forgotten.
  if (items.length === 0 && !stale) return null;

  // An item and its state are matched by their place, so items must not be sorted or filtered
  // before this. Of three items, one requested, one done here and one missing, a single one is
  // left, and the button says "Sync all here · 1".
  const missing = items.filter((item, place) => item.state !== "requested" && states[place] === "missing");
  // The loop keeps to the list from the render in which the button was pressed, even if rows
  // change while it runs.
  const bringAll = async () => {
    // Each start is awaited before the next, so a long list doesn't send all its requests at once.
    // The catch belongs to the single item: if the second of five fails, the other three still get
    // their turn.
    for (const { titleId, episodeId } of missing) await source.startDownload(titleId, episodeId).catch(() => {});
  };
  const icon = PLATFORM_LOOKS[platform]?.icon;
  return (
    <Glass role="region" accessibilityLabel={`Downloads on ${name}`} alpha={0.45} padding={18} style={styles.panel}>
      <Box style={styles.head}>
        {icon && <Icon name={icon} size={22} color={accent.color} />}
        <Box style={styles.heading}>
          <Heading level={3} size={18} shadow={false} lines={1}>
            {`On ${name}`}
          </Heading>
          <T mono size={10} color={colors.muted}>
            {`${counted(items.length, "item").toUpperCase()} · ${formatLastSeen(lastSeen, now)}`}
          </T>
        </Box>
        {missing.length > 0 && (
          <Keycap
            size="sm"
            icon="refresh"
            variant="primary"
            label={`Sync all here · ${missing.length}`}
            onPress={() => void bringAll()}
          />
        )}
        {missing.length === 0 && items.length > 0 && (
          <T mono size={10} weight="700" color={colors.success}>
            ✓ ALL ON THIS DEVICE TOO
          </T>
        )}
        {stale && (
          <Keycap
            size="sm"
            variant="danger"
            label="Forget device"
            onPress={() => void source.forgetDevice(id).catch(() => {})}
          />
        )}
      </Box>
      {items.map((item, place) => {
        // The list holds plain words, with "missing" for no match, while Row expects undefined for
        // that. The place is part of the key because two items may agree in title, episode and
        // quality.
        const state = states[place];
        return (
          <Row
            key={`${item.titleId}|${item.episodeId}|${item.quality}|${place}`}
            item={item}
            deviceName={name}
            here={state && state !== "missing" ? { state } : undefined}
          />
        );
      })}
    </Glass>
  );
};

/**
 * The texts start from a width of 0 and grow into what is left, so a long name is cut short and
 * doesn't push the button out of the row.
 */
const styles = StyleSheet.create({
  panel: { gap: 14 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  heading: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 4 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 5 },
  status: { lineHeight: 14 },
});
