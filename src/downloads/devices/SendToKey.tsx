/*
 * Offers a key that opens a list of the user's other devices, from which one can be asked to
 * download the same title. The position of the key is measured on a press, and the popover hangs
 * from it. What each device already holds or was asked for comes in with the others prop, so the
 * component itself remembers only whether and where the list is open.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { DownloadSync } from "../../source/contract/downloads";
import { type Downloadable, sameDownload } from "../../source/deviceDownloads/sameDownload";
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import { type AnchorRect, measureAnchorThen } from "../../ui/overlays/anchor";
import { Popover } from "../../ui/overlays/Popover";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { PLATFORM_LOOKS } from "./platformLooks";

type SendToKeyProps = { others: DownloadSync; target: Downloadable & { name: string }; size?: "sm" | "md" };

/** Asks another of the user's devices to download the same. */
export const SendToKey = ({ others, target, size = "md" }: SendToKeyProps) => {
  const source = useSource();
  const key = useRef<TapNode>(null);
  // Serves as the open flag too: null means closed, and a measured position means open.
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const { titleId, episodeId, name } = target;
  const offered = others.devices.filter(({ acceptsRequests }) => acceptsRequests);
  // Without a device that takes requests there is nothing to choose, so the key is left out. The
  // hooks above have all run by then.
  if (offered.length === 0) return null;

  // Closes the list before the request is answered. A rejection is caught and dropped, so it
  // doesn't surface as an unhandled one.
  const ask = (deviceId: string) => {
    setAnchor(null);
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
              // Both the device and the download have to match, since the items of all devices
              // come in one list.
              const held = others.items.find((item) => item.deviceId === device.id && sameDownload(target, item));
              // An item in any other state counts as already there. Either way the device can't be
              // asked a second time, because its key is disabled as soon as an item is found.
              const isAsked = held?.state === "requested";
              return (
                <Keycap
                  key={device.id}
                  size="sm"
                  icon={PLATFORM_LOOKS[device.platform]?.icon}
                  label={device.name}
                  disabled={held !== undefined}
                  preferFocus={place === 0}
                  accessibilityLabel={
                    held ? `${device.name}: ${isAsked ? "requested" : "already there"}` : `Download on ${device.name}`
                  }
                  onPress={() => ask(device.id)}
                  style={styles.device}
                  textStyle={styles.name}
                >
                  {held && (
                    <T mono size={10} weight="700" color={isAsked ? colors.muted : colors.success}>
                      {isAsked ? "REQUESTED" : "✓ THERE"}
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

/**
 * The name takes all the free width, which pushes the mark after it to the far end of the key.
 */
const styles = StyleSheet.create({
  panel: { padding: 14, gap: 10 },
  device: { justifyContent: "flex-start" },
  name: { flexGrow: 1, flexBasis: 0 },
});
