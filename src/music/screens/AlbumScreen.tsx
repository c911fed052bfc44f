/*
 * Loads one album by its id and hands it to the shared songs page, which reports back the place of
 * the song to play.
 */
import { useAudio } from "../../navigation/audio/useAudio";
import { useQuery } from "../../source/query/useQuery";
import { albumQuery } from "../musicQueries";
import { SongsPage } from "./SongsPage";

export const AlbumScreen = ({ id }: { id: string }) => {
  const { data: album, error } = useQuery(albumQuery(id));
  const playAlbum = useAudio((audio) => audio.playAlbum);
  // Empty facts are dropped before joining: a year of 0 with artist "Ana" and genre "Jazz" gives
  // "Ana · Jazz".
  return (
    <SongsPage
      name={album?.name}
      facts={album ? [album.artist, album.year || "", album.genre].filter(Boolean).join(" · ") : ""}
      cover={album?.cover}
      tracks={album?.tracks}
      error={error}
      testID="album-screen"
      onPlay={(place) => album && void playAlbum(album, place)}
    />
  );
};
