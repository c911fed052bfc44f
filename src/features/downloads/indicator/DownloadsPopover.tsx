/*
 * Shows the state of the downloads in a popover hung from an anchor: the active ones, then
 * finished ones in the room that is left, then the storage in use. The whole list is read once and
 * split in two by isActiveDownload, while summarize gives the figures for the head. The owner
 * hears of three different endings through three callbacks: a row was opened, the popover was
 * dismissed, or the button to the downloads screen was pressed.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { StorageInfo } from "../../../source/contract/downloads";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import type { AnchorRect } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { ActiveDownloadRow } from "../progress/ActiveDownloadRow";
import { countsLine } from "../progress/downloadStatus";
import { isActiveDownload } from "../progress/overallProgress";
import { storageQuery } from "../storageQuery";
import { summarize } from "./indicatorTexts";

export type DownloadsPopoverProps = {
  anchor: AnchorRect;
  /** The ids of those that nobody has seen finished yet. */
  recent: readonly string[];
  /**
   * Handed to the rows as their onOpen, so it belongs to opening one download, not to dismissing
   * the popover.
   */
  onClose: () => void;
  /**
   * Handed to the Popover itself as its onClose.
   */
  onDismiss: () => void;
  onOpenDownloads: () => void;
};

/**
 * Active and finished rows share this limit. Three active ones leave room for two finished; seven
 * show five rows, "+ 2 MORE" and no finished ones.
 */
const MOST_ROWS = 5;

/**
 * Free space is left out only when it is undefined, so a full device still reads "0 GB FREE".
 */
const usageLine = ({ usedByAppGb, freeGb }: StorageInfo) =>
  `${usedByAppGb} GB USED${freeGb === undefined ? "" : ` · ${freeGb} GB FREE`}`;

const Small = ({ children, color = colors.muted }: { children: string; color?: string }) => (
  <T mono size={10} weight="700" color={color}>
    {children}
  </T>
);

/** The downloads on their way, the finished ones, and the way to all of them. */
export const DownloadsPopover = ({ anchor, recent, onClose, onDismiss, onOpenDownloads }: DownloadsPopoverProps) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  const items = useDownloads((all) => all);
  const { data: storage } = useQuery(storageQuery);
  // The percentage covers what is in flight, which is narrower than active: with nothing but
  // failed downloads the rows are there and the percentage is not.
  const { inFlight, percentage } = summarize(items);
  const active = items.filter(isActiveDownload);
  const ready = items.filter((item) => !isActiveDownload(item));
  // Recent ones move to the front, and within both groups the order of items stays. Math.max
  // matters with more than five active ones: a negative end would make slice cut from the back of
  // the list instead of returning nothing.
  const newestReady = [
    ...ready.filter(({ id }) => recent.includes(id)),
    ...ready.filter(({ id }) => !recent.includes(id)),
  ].slice(0, Math.max(0, MOST_ROWS - active.length));

  return (
    <Popover anchor={anchor} width={420} maxHeight={560} align="right" onClose={onDismiss} testID="downloads-popover">
      <Box role="dialog" aria-label="Downloads" style={styles.panel}>
        <Box style={styles.head}>
          <Small>{countsLine(active) || "NO ACTIVE DOWNLOADS"}</Small>
          {inFlight > 0 && (
            <T mono size={16} weight="700" style={ledText(accent.color)}>
              {percentage}
            </T>
          )}
        </Box>
        {active.slice(0, MOST_ROWS).map((item) => (
          <ActiveDownloadRow key={item.id} item={item} compact onOpen={onClose} />
        ))}
        {active.length > MOST_ROWS && <Small>{`+ ${active.length - MOST_ROWS} MORE`}</Small>}
        {newestReady.length > 0 && <Small color={colors.success}>{`READY OFFLINE · ${ready.length}`}</Small>}
        {newestReady.map((item) => (
          <ActiveDownloadRow key={item.id} item={item} compact onOpen={onClose} />
        ))}
        {items.length === 0 && (
          <T size={14} color={colors.muted}>
            Use the download key on any movie or episode to watch it offline.
          </T>
        )}
        {storage && <Small>{usageLine(storage)}</Small>}
        <Keycap
          label="Open downloads"
          iconRight="chevronRight"
          variant="primary"
          preferFocus
          onPress={() => {
            // The button calls neither onClose nor onDismiss, so this is how the owner learns of
            // the press, before the route changes.
            onOpenDownloads();
            navigate({ name: "downloads" });
          }}
        />
      </Box>
    </Popover>
  );
};

const styles = StyleSheet.create({
  panel: { padding: 16, gap: 14 },
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12, minHeight: 20 },
});
