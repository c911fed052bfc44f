/*
 * Gets a media ticket for one version, then reads the track list from the ticket's address and
 * returns both together. A failure in either step rejects the whole call.
 */
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { MediaKey } from "../../source/contract/playback";
import type { StreamedSubtitles, SubtitleTicket } from "../../source/contract/subtitles";
import { readTrackList } from "../../source/playbackRules/cues/readTrackList";

type TicketClient = Pick<JellyfinClient, "createMediaTicket">;

const createSubtitleTicket = async (client: TicketClient, media: MediaKey): Promise<SubtitleTicket> => {
  const { url, streamUrl, prefetchUrl } = await client.createMediaTicket({ kind: "subtitles", ...media });
  // Checked before the list is requested, so a ticket that lacks either address, or holds an empty
  // one, fails here and callers can rely on all three.
  if (!streamUrl || !prefetchUrl) throw new Error("The server does not support subtitle streaming.");
  return { tracksUrl: url, streamUrl, prefetchUrl };
};

/** The subtitles that the companion plugin reads out of a version's files, or finds for it. */
export const fetchSubtitleTracks = async (client: TicketClient, media: MediaKey): Promise<StreamedSubtitles> => {
  const ticket = await createSubtitleTicket(client, media);
  return { ticket, ...(await readTrackList(ticket.tracksUrl)) };
};
