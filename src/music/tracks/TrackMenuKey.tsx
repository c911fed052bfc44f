/*
 * Draws the small key beside a track that opens its menu in a popover. A press measures where the
 * key is, and the measured rectangle both opens the menu and places it.
 */
import { type ComponentProps, useRef, useState } from "react";
import { Keycap } from "../../ui/kit/Keycap";
import { type AnchorRect, measureAnchorThen } from "../../ui/overlays/anchor";
import { Popover } from "../../ui/overlays/Popover";
import type { TapNode } from "../../ui/press/types";
import { TrackMenu } from "./TrackMenu";

/**
 * The menu's own props without onClose, which this component supplies itself.
 */
type TrackMenuKeyProps = Omit<ComponentProps<typeof TrackMenu>, "onClose">;

export const TrackMenuKey = ({ track, playlist }: TrackMenuKeyProps) => {
  const key = useRef<TapNode>(null);
  // Also the open state: null is closed. A separate flag could claim an open menu that has no
  // place yet.
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  // Shared by the key, the popover and the menu, so each way of closing ends in the same state.
  const close = () => setAnchor(null);
  return (
    <>
      <Keycap
        ref={key}
        icon="grip"
        size="sm"
        accessibilityLabel={`More for ${track.name}`}
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        variant={anchor ? "primary" : "default"}
        onPress={() => (anchor ? close() : measureAnchorThen(key.current, setAnchor))}
      />
      {anchor && (
        <Popover anchor={anchor} width={250} maxHeight={420} align="right" onClose={close} testID="track-menu">
          <TrackMenu track={track} playlist={playlist} onClose={close} />
        </Popover>
      )}
    </>
  );
};
