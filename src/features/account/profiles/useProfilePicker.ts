import { useEffect, useEffectEvent, useState } from "react";
import { useProfiles } from "../../../navigation/profiles";
import { useRouter } from "../../../navigation/Router";
import type { ProfileTile } from "../../../source/contract/profiles";
import { useSource } from "../../../source/SourceProvider";

export type PickerOptions = {
  /** Called once a profile is open. */
  onPicked: () => void;
  /** Called before somebody else takes over the app. */
  stopMusic?: () => void;
};

/** Opening and removing the profiles of this device, one at a time. */
export const useProfilePicker = ({ onPicked, stopMusic }: PickerOptions) => {
  const source = useSource();
  const { navigate } = useRouter();
  const tiles = useProfiles();
  const [managingWanted, setManaging] = useState(false);
  const [armed, setArmed] = useState<string>();
  const [busy, setBusy] = useState<string>();
  const [note, setNote] = useState<string>();
  const [locked, setLocked] = useState<ProfileTile>();
  const [returnTo, setReturnTo] = useState<string>();
  const [removals, setRemovals] = useState(0);
  // Without a profile there is nothing to manage, and the way out is to add one.
  const managing = managingWanted && tiles.length > 0;

  // Whoever sees this screen may be somebody else already.
  const leave = useEffectEvent(() => {
    if (!tiles.some(({ active, locked }) => active && locked)) return;
    stopMusic?.();
    source.leaveProfile();
  });
  useEffect(() => leave(), []);

  const open = async (tile: ProfileTile) => {
    if (!tile.active) stopMusic?.();
    setBusy(tile.id);
    const opened = await source.switchProfile(tile.id).catch(() => false);
    setBusy(undefined);
    if (opened) onPicked();
    else setNote(`${tile.userName}'s session ended. Sign in again.`);
  };

  const removeNow = async (tile: ProfileTile) => {
    if (tile.active) stopMusic?.();
    setBusy(tile.id);
    await source.removeProfile(tile.id).catch(() => {}); // the tile stays, and can be removed again
    setBusy(undefined);
  };

  return {
    tiles,
    managing,
    armed,
    busy,
    note,
    locked,
    returnTo,
    removals,

    pick(tile: ProfileTile) {
      if (busy) return;
      setNote(undefined);
      if (tile.signedOut) navigate({ name: "profile-sign-in", id: tile.id });
      else if (tile.locked) {
        setLocked(tile);
        setReturnTo(tile.id);
      } else open(tile);
    },

    add() {
      if (source.getSession()) stopMusic?.();
      navigate({ name: "add-profile" });
    },

    manage(on: boolean) {
      setManaging(on);
      setArmed(undefined);
      setReturnTo(undefined);
    },

    async remove(tile: ProfileTile) {
      if (busy) return;
      if (armed !== tile.id) return setArmed(tile.id);
      setArmed(undefined);
      const at = tiles.findIndex(({ id }) => id === tile.id);
      await removeNow(tile);
      setReturnTo((tiles[at + 1] ?? tiles[at - 1])?.id);
      setRemovals((count) => count + 1);
    },

    /** What became of the PIN's prompt. */
    unlocked() {
      setLocked(undefined);
      if (locked) open(locked);
    },
    forgot() {
      setLocked(undefined);
      if (locked) removeNow(locked);
    },
    closed: () => setLocked(undefined),
  };
};

export type ProfilePicker = ReturnType<typeof useProfilePicker>;
