import type { PlaybackSession } from "../../../source/contract/playback";

/** What the app notes on media that it sends to a receiver, so that it knows them again. */
export type CastMarker = {
  titleId: string;
  episodeId?: string;
  session?: PlaybackSession;
  /** Whose history it belongs to, by `personOf`. Earlier releases didn't say. */
  person?: string;
};

/** Any app can write there. */
export const castedMedia = (noted: unknown): CastMarker | null => {
  if (typeof noted !== "object" || noted === null) return null;
  const { titleId, episodeId, session, person } = noted as Record<keyof CastMarker, unknown>;
  if (typeof titleId !== "string" || titleId === "") return null;
  return {
    titleId,
    ...(typeof episodeId === "string" && { episodeId }),
    ...(typeof session === "object" && session !== null && { session: session as PlaybackSession }),
    ...(typeof person === "string" && { person }),
  };
};

export const sameMedia = (one: CastMarker | null, other: CastMarker) =>
  one !== null && one.titleId === other.titleId && one.episodeId === other.episodeId;
