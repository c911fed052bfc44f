/*
 * Gives the app's screens and the player what they show of casting. The state is in the `useCast`
 * store, from which the pieces here pick just what they need, and the larger components load only
 * when drawn. The host comes late on purpose, and the player gets its share through a hook.
 */
import { useEffect, useMemo, useState } from "react";
import { CastKey, CastStatusButton, CastStatusRow, useCastMenuEntry } from "../../features/cast/castButtons";
import { useCast } from "../../features/cast/instances";
import { useRemoteStart } from "../../features/cast/remoteTarget/remoteStart";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";

const CastHost = lazyPart(() => import("../../features/cast/CastHost"), "CastHost");
const CastMiniBar = lazyPart(() => import("../../features/cast/CastMiniBar"), "CastMiniBar");
const CastRemote = lazyPart(() => import("../../features/cast/CastRemote"), "CastRemote");
const CastDevicesKey = lazyPart(() => import("../../features/cast/CastDevicesKey"), "CastDevicesKey");
/**
 * Both player parts come from one module, apart from this view, as it brings the player's own
 * hooks with it.
 */
const PlayerCastButton = lazyPart(() => import("./castInPlayer"), "PlayerCastButton");
const CastCompanion = lazyPart(() => import("./castInPlayer"), "CastCompanion");

const FIRST_PAGE_MS = 4000;

/** Nobody waits for it while the first page is drawn, unless they cast or want to. */
const LaterHost = () => {
  // Never goes back to false, so after that time the host stays. Before it, closing the picker
  // with no device chosen takes the host away again.
  const [isQuiet, setQuiet] = useState(false);
  const isWanted = useCast(({ pickerOpen, device }) => pickerOpen || device !== null);
  useEffect(() => {
    const timer = setTimeout(() => setQuiet(true), FIRST_PAGE_MS);
    return () => clearTimeout(timer);
  }, []);
  return (isQuiet || isWanted) && <CastHost />;
};

/**
 * The check is made out here, so the bar's code isn't loaded until a device is connected.
 */
const CastMiniBarWhileCasting = () => useCast(({ device }) => device !== null) && <CastMiniBar />;

/**
 * Reads the store at the moment of the call, without following it. With film "a" cast at 600
 * seconds, "a" gives 600 and "b" gives undefined.
 */
const placeElsewhere = (titleId: string) => {
  const { title, positionSec } = useCast.getState();
  return title?.id === titleId ? positionSec : undefined;
};

const useInPlayer = () => {
  const casting = useCast(({ device }) => device !== null);
  // A title counts as elsewhere while its connection is still being made. After that it counts
  // only as long as there is a device, even if the store still holds a title.
  const titleId = useCast(({ connecting, device, title }) => connecting?.titleId ?? (device ? title?.id : undefined));
  // The position is left out, so the object stays the same while a cast film moves on.
  return useMemo(
    () => ({
      casting,
      elsewhere: titleId === undefined ? undefined : { titleId, Remote: CastRemote },
      placeElsewhere,
      useRemoteStart,
      CastKey: PlayerCastButton,
      Companion: CastCompanion,
    }),
    [casting, titleId],
  );
};

export const castView: FeatureView = {
  parts: {
    CastStatusButton,
    CastStatusRow,
    CastKey,
    CastDevicesKey,
    CastMiniBar: CastMiniBarWhileCasting,
    titleMenuEntries: [useCastMenuEntry],
  },
  Host: LaterHost,
  useInPlayer,
};
