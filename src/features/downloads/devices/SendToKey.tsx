/*
 * Draws a key that opens a popover with the user's other devices that accept requests, and asks
 * the chosen one to download a title or an episode. Pressing the key measures it, and the measured
 * anchor doubles as the open state: non-null shows the popover, null hides it. Each row looks up
 * the same download among the synced items, which decides its answer, its spoken label and whether
 * it can be pressed. Choosing a row closes the popover and then sends the request through the
 * source.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { DownloadSync, SyncedDownload } from "../../../source/contract/downloads";
import { type Downloadable, sameDownload } from "../../../source/deviceDownloads/sameDownload";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { type AnchorRect, measureAnchorThen } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { PLATFORM_LOOKS } from "./platformLooks";

/** What there is to say of a device that was asked already, or needn't be. */
const answerTo = ({ state }: Pick<SyncedDownload, "state">) => {
  // Whatever is neither requested nor failed reaches the last return, so a download that is
  // queued, paused or still running over there also reads as there.
  if (state === "requested") return { text: "REQUESTED", spoken: "requested", color: colors.muted };
  if (state === "failed") return { text: "FAILED", spoken: "failed", color: colors.danger };
  return { text: "✓ THERE", spoken: "already there", color: colors.success };
};

type SendToKeyProps = { others: DownloadSync; target: Downloadable & { name: string }; size?: "sm" | "md" };

/** Asks another of the user's devices to download the same. */
export const SendToKey = ({ others, target, size = "md" }: SendToKeyProps) => {
  const source = useSource();
  const key = useRef<TapNode>(null);
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const { titleId, episodeId, name } = target;
  const offered = others.devices.filter(({ acceptsRequests }) => acceptsRequests);
  // Stays below the hooks, because React needs the same hooks to run on each render. With no
  // device that accepts requests, no key is drawn at all.
  if (offered.length === 0) return null;

  const ask = (deviceId: string) => {
    setAnchor(null);
    // Nothing waits for the answer: the catch only keeps a rejection from going unhandled, and
    // what a row says comes from `others` alone.
    void source.requestDownload(deviceId, titleId, episodeId).catch(() => {});
  };
  return (
    <>
      <Keycap
        ref={key}
        icon="cast"
        size={size}
        accessibilityLabel={`Send ${name} to another device`}
        aria-expanded={anchor !== null}
        onPress={() => measureAnchorThen(key.current, setAnchor)}
      />
      {anchor && (
        <Popover anchor={anchor} width={300} align="right" onClose={() => setAnchor(null)} testID="send-to">
          <Box role="dialog" aria-label="Download on another device" style={styles.panel}>
            <T mono size={11} weight="700" color={colors.muted}>
              DOWNLOAD ON…
            </T>
            {offered.map((device, place) => {
              // Undefined when the device has nothing of this target, which leaves the row enabled
              // and without an answer. A match disables the row unless it failed, so that a failed
              // download can be asked for again.
              const held = others.items.find((item) => item.deviceId === device.id && sameDownload(target, item));
              const answer = held && answerTo(held);
              return (
                <Keycap
                  key={device.id}
                  size="sm"
                  icon={PLATFORM_LOOKS[device.platform]?.icon}
                  label={device.name}
                  disabled={held !== undefined && held.state !== "failed"}
                  preferFocus={place === 0}
                  accessibilityLabel={answer ? `${device.name}: ${answer.spoken}` : `Download on ${device.name}`}
                  onPress={() => ask(device.id)}
                  style={styles.device}
                  textStyle={styles.name}
                >
                  {answer && (
                    <T mono size={10} weight="700" color={answer.color}>
                      {answer.text}
                    </T>
                  )}
                </Keycap>
              );
            })}
            <T size={12} color={colors.muted}>
              It starts the next time that device opens Velmoria.
            </T>
          </Box>
        </Popover>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  panel: { padding: 14, gap: 10 },
  device: { justifyContent: "flex-start" },
  name: { flexGrow: 1, flexBasis: 0 },
});
