import { useEffect, useState } from "react";

/** Where a title begins that another device has sent. */
export type RemoteStart = { titleId: string; episodeId?: string; positionSec?: number };

let pending: RemoteStart | undefined;

/** For the player of this title, which opens next. */
export const startRemotely = (start: RemoteStart) => {
  pending = start;
};

export const remoteStartFor = (titleId: string, episodeId: string | undefined) =>
  pending?.titleId === titleId && pending.episodeId === episodeId ? pending : undefined;

export const finishRemoteStart = (start: RemoteStart) => {
  if (pending === start) pending = undefined;
};

/** Taken by the first player that shows, for as long as it does. */
export const useRemoteStart = (titleId: string, episodeId: string | undefined) => {
  const [start] = useState(() => remoteStartFor(titleId, episodeId));
  useEffect(() => {
    if (start) finishRemoteStart(start);
  }, [start]);
  return start;
};
