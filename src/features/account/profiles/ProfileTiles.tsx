/*
 * Draws one button for each profile in the picker, and a tile for adding one while profiles aren't
 * being managed. It keeps no state itself: presses go to the picker's `pick`, `remove` and `add`,
 * and what they change comes back as `armed`, `busy` and `returnTo`.
 */
import { pickerFocus } from "../../../source/profiles/pickerRules";
import { TV_FOCUS_SCALE, tvLiftX } from "../../../ui/metrics/tvMetrics";
import { useLayout } from "../../../ui/metrics/useLayout";
import { AddTile } from "./AddTile";
import { ProfileTileButton } from "./ProfileTileButton";
import { TileRow } from "./TileRow";
import { tileSize } from "./tileSize";
import type { ProfilePicker } from "./useProfilePicker";

/** The people of this device, and a tile for one more. */
export const ProfileTiles = ({ picker }: { picker: ProfilePicker }) => {
  const { phone, tv } = useLayout();
  const { tiles, managing, armed, busy, locked, returnTo, removals } = picker;
  const measures = tileSize(phone);
  // This is a key such as `tile:ana`, `remove:ana` or `add-profile`. The buttons below build the
  // same keys to find out which of them is meant, so both sides must change together.
  const focus = pickerFocus({ tiles: tiles.map(({ id }) => id), managing, returnTo });
  // A page leaves the focus where it is, unless what had it has gone.
  const movesFocus = !locked && (tv || returnTo !== undefined);
  // `maxWidth` fits five tiles of `measures.width` in a line: off the phone, 5 × 172 + 4 × 22 =
  // 948 of 960.
  return (
    <TileRow
      tv={tv}
      gap={measures.gap}
      maxWidth={5 * (measures.size + 44)}
      lift={tvLiftX(measures.height, TV_FOCUS_SCALE)}
    >
      {tiles.map((tile) => (
        <ProfileTileButton
          key={tile.id}
          tile={tile}
          measures={measures}
          managing={managing}
          removals={removals}
          armed={armed === tile.id}
          busy={busy === tile.id}
          blocked={busy !== undefined && busy !== tile.id}
          takesFocus={movesFocus && focus === `${managing ? "remove" : "tile"}:${tile.id}`}
          onPick={() => picker.pick(tile)}
          onRemove={() => picker.remove(tile)}
        />
      ))}
      {!managing && (
        <AddTile
          measures={measures}
          blocked={busy !== undefined}
          takesFocus={focus === "add-profile"}
          onPress={picker.add}
        />
      )}
    </TileRow>
  );
};
