import { useEffect, useState } from "react";

/** Where a title begins that another device has sent. */
export type RemoteStart = { titleId: string; episodeId?: string; positionSec?: number };

let pending: RemoteStart | undefined;

/** For the player of this title, which opens next. */
export const startRemotely = (start: RemoteStart) => {
  pending = start;
};

/** Taken by the first player that shows, for as long as it does. */
export const useRemoteStart = (titleId: string, episodeId: string | undefined) => {
  const [start] = useState(() =>
    pending?.titleId === titleId && pending.episodeId === episodeId ? pending : undefined,
  );
  useEffect(() => {
    if (start && pending === start) pending = undefined;
  }, [start]);
  return start;
};
