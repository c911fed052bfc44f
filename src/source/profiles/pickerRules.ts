/** How long a TV shows one Quick Connect code before it counts as run out. */
export const QUICK_CONNECT_CODE_MS = 600_000;

/** Whether the app asks who is watching when it starts. */
export const pickerAtStart = ({
  profiles,
  locked,
  resumedTab,
}: {
  profiles: number;
  /** Whether any of them has a PIN. */
  locked: boolean;
  resumedTab: boolean;
}) => !resumedTab && (profiles >= 2 || (profiles === 1 && locked));

export const profileScreen = ({
  signedIn,
  profiles,
  pickerOpen,
}: {
  signedIn: boolean;
  profiles: number;
  pickerOpen: boolean;
}): "app" | "picker" | "sign-in" => {
  if (signedIn) return pickerOpen ? "picker" : "app";
  return profiles > 0 ? "picker" : "sign-in";
};

/** The element of the picker that takes the focus first. */
export const pickerFocus = ({
  tiles,
  managing,
  returnTo,
}: {
  /** The profiles' ids, as shown. */
  tiles: readonly string[];
  managing: boolean;
  returnTo?: string | null;
}) => {
  const target = tiles.find((id) => id === returnTo) ?? tiles[0];
  if (target === undefined) return managing ? "manage-profiles" : "add-profile";
  return `${managing ? "remove" : "tile"}:${target}`;
};

/** Whether signing in begins with a code: typing is hard on a TV. */
export const quickConnectFirst = ({
  tv,
  mode,
  quickConnect,
}: {
  tv: boolean;
  /** Whether a profile is being added or signed in again; neither at the first sign-in. */
  mode?: "add" | "again" | null;
  quickConnect: boolean;
}) => tv && Boolean(mode) && quickConnect;
