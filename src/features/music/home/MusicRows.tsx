/*
 * Shows the music home as titled rows of cards with an album grid at the end. The query result
 * comes from the parent, so a retry here reloads the parent's query. Before there is data, a
 * skeleton or a failure message takes the place of the rows. Artists, soundtracks and albums start
 * with the part that the home answer holds and change to a fuller query once a row or the grid
 * reports that its end is near.
 */
import type { ReactElement } from "react";
import { EmptyRow } from "../../../cards/row/EmptyRow";
import { Row } from "../../../cards/row/Row";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import type { Album, MusicAlbums, MusicHome } from "../../../source/contract/music";
import { useOnline } from "../../../source/hooks/useOnline";
import { useRetry } from "../../../source/hooks/useRetry";
import type { Query } from "../../../source/query/query";
import { type QueryResult, useQuery } from "../../../source/query/useQuery";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { useKept } from "../../../ui/visit/useKept";
import { allAlbumsQuery, allArtistsQuery } from "../musicQueries";
import { AlbumCard } from "../tiles/AlbumCard";
import { ArtistCard } from "../tiles/ArtistCard";
import { MixCard } from "../tiles/MixCard";
import { PlaylistCard } from "../tiles/PlaylistCard";
import { useTileSize } from "../tiles/useTileSize";
import { AlbumGrid } from "./AlbumGrid";

/** A list of which the home has the beginning: the whole is read once somebody comes near its end. */
const useWholeList = <List,>(name: string, beginning: List, whole: (isWanted: boolean) => Query<List | undefined>) => {
  // The flag is stored under this name, so the two lists need names of their own; with a shared
  // one, nearing the end of one would ask for the other as well.
  const [isWanted, setWanted] = useKept(name, false);
  const answer = useQuery(whole(isWanted));
  useRetry(answer);
  // Until the whole list has data, the beginning stands in, so the row doesn't empty while it
  // loads or when it fails. Calling readOn again sets the same true and changes nothing.
  return { list: answer.data ?? beginning, readOn: () => setWanted(true) };
};

export const MusicRows = ({ answer }: { answer: QueryResult<MusicHome> }) => {
  const { data, error, reload } = answer;
  const { gutter } = useLayout();
  const size = useTileSize();
  // An error matters here just while there is no data: rows that are already shown survive a
  // failed reload. This check has to come before the skeleton, which would otherwise hide the
  // failure.
  if (!data && error !== undefined) {
    return (
      <Box style={{ paddingHorizontal: gutter }}>
        <LoadFailed title="The music couldn't load" error={error} onRetry={reload} />
      </Box>
    );
  }
  if (!data) return <RowSkeleton itemWidth={size} itemHeight={size} />;
  return <LoadedRows home={data} onRetry={reload} />;
};

const LoadedRows = ({ home, onRetry }: { home: MusicHome; onRetry: () => void }) => {
  const { gutter } = useLayout();
  const size = useTileSize();
  const isOnline = useOnline();
  const { playlists, mixes, recent, hasGaps } = home;
  // The home itself serves as the beginning, since it carries both albums and soundtracks. The
  // type is written out so that List is the smaller MusicAlbums, which the whole query answers
  // with. Both parts share one flag: nearing the end of the soundtracks also reads the rest of the
  // albums.
  const albums = useWholeList<MusicAlbums>("albums", home, allAlbumsQuery);
  const artists = useWholeList("artists", home.artists, allArtistsQuery);

  /** Of a row that is empty since it couldn't be read, nothing is said. */
  const empty = (title: string, text: string) => !hasGaps && <EmptyRow title={title} text={text} />;
  // Without cards, the row gives way to its explanation, and if the home has gaps, to nothing at
  // all, title included.
  const row = (title: string, testID: string, cards: ReactElement[], whenEmpty: string, onNearEnd?: () => void) =>
    cards.length > 0 ? (
      <Row title={title} itemWidth={size} testID={testID} onNearEnd={onNearEnd}>
        {cards}
      </Row>
    ) : (
      empty(title, whenEmpty)
    );
  const albumCards = (albums: readonly Album[]) =>
    albums.map((album) => <AlbumCard key={album.id} album={album} size={size} />);

  return (
    <>
      {/* Without a connection, a banner tells as much. */}
      {hasGaps && isOnline && (
        <Box style={{ paddingHorizontal: gutter }}>
          <LoadFailed inline title="Some of your music didn't load." onRetry={onRetry} />
        </Box>
      )}
      {row(
        "Your playlists",
        "music-playlists",
        playlists.map((playlist) => <PlaylistCard key={playlist.id} playlist={playlist} size={size} />),
        "The playlists that you make show up here.",
      )}
      {row(
        "Mixes for you",
        "music-mixes",
        mixes.map((mix) => <MixCard key={mix.id} mix={mix} size={size} />),
        "Mixes of what you play show up here.",
      )}
      {row("Recently played", "music-recent", albumCards(recent), "What you play shows up here.")}
      {row(
        "Artists",
        "music-artists",
        artists.list.map((artist) => <ArtistCard key={artist.id} artist={artist} size={size} />),
        "The artists of your library show up here.",
        artists.readOn,
      )}
      {row(
        "Soundtracks from your library",
        "music-soundtracks",
        albumCards(albums.list.soundtracks),
        "The soundtracks of your library show up here.",
        albums.readOn,
      )}
      {albums.list.albums.length > 0 ? (
        <AlbumGrid albums={albums.list.albums} onNearEnd={albums.readOn} />
      ) : (
        empty("Albums", "The albums of your library show up here.")
      )}
    </>
  );
};
