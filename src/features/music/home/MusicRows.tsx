import type { ReactElement, RefObject } from "react";
import { EmptyRow } from "../../../cards/row/EmptyRow";
import { Row } from "../../../cards/row/Row";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import type { Album, MusicHome } from "../../../source/contract/music";
import type { QueryResult } from "../../../source/query/useQuery";
import type { CardGridHandle } from "../../../ui/grid/CardGrid";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { AlbumCard } from "../tiles/AlbumCard";
import { ArtistCard } from "../tiles/ArtistCard";
import { MixCard } from "../tiles/MixCard";
import { PlaylistCard } from "../tiles/PlaylistCard";
import { useTileSize } from "../tiles/useTileSize";
import { AlbumGrid } from "./AlbumGrid";

type MusicRowsProps = { answer: QueryResult<MusicHome>; grid: RefObject<CardGridHandle | null> };

export const MusicRows = ({ answer: { data, error, reload }, grid }: MusicRowsProps) => {
  const { gutter } = useLayout();
  const size = useTileSize();
  if (!data && error !== undefined) {
    return (
      <Box style={{ paddingHorizontal: gutter }}>
        <LoadFailed title="The music couldn't load" error={error} onRetry={reload} />
      </Box>
    );
  }
  if (!data) return <RowSkeleton itemWidth={size} itemHeight={size} />;
  const row = (title: string, testID: string, cards: ReactElement[], whenEmpty: string) =>
    cards.length > 0 ? (
      <Row title={title} itemWidth={size} testID={testID}>
        {cards}
      </Row>
    ) : (
      <EmptyRow title={title} text={whenEmpty} />
    );
  const albumCards = (albums: readonly Album[]) =>
    albums.map((album) => <AlbumCard key={album.id} album={album} size={size} />);

  return (
    <>
      {row(
        "Your playlists",
        "music-playlists",
        data.playlists.map((playlist) => <PlaylistCard key={playlist.id} playlist={playlist} size={size} />),
        "The playlists that you make show up here.",
      )}
      {row(
        "Mixes for you",
        "music-mixes",
        data.mixes.map((mix) => <MixCard key={mix.id} mix={mix} size={size} />),
        "Mixes of what you play show up here.",
      )}
      {row("Recently played", "music-recent", albumCards(data.recent), "What you play shows up here.")}
      {row(
        "Artists",
        "music-artists",
        data.artists.map((artist) => <ArtistCard key={artist.id} artist={artist} size={size} />),
        "The artists of your library show up here.",
      )}
      {row(
        "Soundtracks from your library",
        "music-soundtracks",
        albumCards(data.soundtracks),
        "The soundtracks of your library show up here.",
      )}
      {data.albums.length > 0 ? (
        <AlbumGrid grid={grid} albums={data.albums} />
      ) : (
        <EmptyRow title="Albums" text="The albums of your library show up here." />
      )}
    </>
  );
};
