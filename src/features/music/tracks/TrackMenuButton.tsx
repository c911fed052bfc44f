/*
 * Draws the key that opens a song's menu and the popover that holds it. A press measures where the
 * key stands, and the result is stored together with the song as it was then; that one state
 * decides whether the menu is open, where it hangs and which song it acts on.
 */
import { type ComponentProps, useRef, useState } from "react";
import { Keycap } from "../../../ui/kit/Keycap";
import { type AnchorRect, measureAnchorThen } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import type { TapNode } from "../../../ui/press/types";
import { TrackMenu } from "./TrackMenu";

type TrackMenuButtonProps = Omit<ComponentProps<typeof TrackMenu>, "onClose">;

export const TrackMenuButton = (song: TrackMenuButtonProps) => {
  const key = useRef<TapNode>(null);
  /** An open menu stays with its song, also when another one takes the place in the list. */
  const [opened, setOpened] = useState<TrackMenuButtonProps & { anchor: AnchorRect }>();
  const close = () => setOpened(undefined);
  // Without a measured place nothing opens. The copy of song also fixes the playlist's ids and the
  // place in it, so a removal names the list as it was when the menu was opened.
  const open = () => measureAnchorThen(key.current, (anchor) => anchor && setOpened({ ...song, anchor }));
  return (
    <>
      <Keycap
        ref={key}
        icon="grip"
        size="sm"
        accessibilityLabel={`More for ${song.track.name}`}
        aria-haspopup="menu"
        aria-expanded={opened !== undefined}
        variant={opened ? "primary" : "default"}
        onPress={opened ? close : open}
      />
      {opened && (
        <Popover anchor={opened.anchor} width={250} maxHeight={420} align="right" onClose={close} testID="track-menu">
          <TrackMenu track={opened.track} playlist={opened.playlist} onClose={close} />
        </Popover>
      )}
    </>
  );
};
