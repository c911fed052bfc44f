/*
 * Loads one playlist and shows it on the shared songs page; a pressed place turns all of its
 * tracks into a queue that starts there.
 */
import { useAudio } from "../../navigation/audio/useAudio";
import { useQuery } from "../../source/query/useQuery";
import { useSource } from "../../source/SourceProvider";
import { playlistQuery } from "../musicQueries";
import { tracksQueue } from "../queueItems";
import { SongsPage } from "./SongsPage";

export const PlaylistScreen = ({ id }: { id: string }) => {
  const { getTrackUrl } = useSource();
  const { data, error } = useQuery(playlistQuery(id));
  const playQueue = useAudio((audio) => audio.playQueue);
  // The empty list serves only the queue. The page gets the tracks undefaulted, since it draws
  // nothing for undefined but a heading and keys for an empty playlist.
  const tracks = data?.tracks ?? [];
  return (
    <SongsPage
      name={data?.playlist.name}
      facts={data?.playlist.description ?? ""}
      cover={data?.playlist.covers[0]}
      tracks={data?.tracks}
      error={error}
      testID="playlist-screen"
      onPlay={(place) => playQueue(tracksQueue(tracks, getTrackUrl), place)}
    />
  );
};
