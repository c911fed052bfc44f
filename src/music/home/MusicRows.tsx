/*
 * Turns the answer of the music home query into one of three views: a message with a key to try
 * again, a skeleton, or the rows of tiles with the album grid below them. Whatever data there is
 * comes first, and the other two views are for when there is none.
 */
import type { RefObject } from "react";
import { Row } from "../../cards/row/Row";
import { RowSkeleton } from "../../cards/row/RowSkeleton";
import { failureSentence } from "../../lib/failureReason";
import type { MusicHome } from "../../source/contract/music";
import type { QueryResult } from "../../source/query/useQuery";
import type { CardGridHandle } from "../../ui/grid/CardGrid";
import { Keycap } from "../../ui/kit/Keycap";
import { Message } from "../../ui/kit/Message";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { AlbumCard } from "../tiles/AlbumCard";
import { ArtistCard } from "../tiles/ArtistCard";
import { MixCard } from "../tiles/MixCard";
import { PlaylistCard } from "../tiles/PlaylistCard";
import { useTileSize } from "../tiles/useTileSize";
import { AlbumGrid } from "./AlbumGrid";

/**
 * The caller makes the grid ref and this component just hands it on to AlbumGrid. It may be null,
 * as the grid isn't drawn while the message or the skeleton stands.
 */
type MusicRowsProps = { answer: QueryResult<MusicHome>; grid: RefObject<CardGridHandle | null> };

export const MusicRows = ({ answer: { data, error, reload }, grid }: MusicRowsProps) => {
  const { gutter } = useLayout();
  // Tiles, rows and skeleton share this size, so the first row keeps its measure when the data
  // takes the skeleton's place.
  const size = useTileSize();
  // Needs both an error and no data: if a later load fails while older data is still at hand, the
  // rows stay.
  if (!data && error !== undefined) {
    return (
      <Box style={{ paddingHorizontal: gutter }}>
        <Message title="The music couldn't load" text={failureSentence(error)}>
          <Keycap icon="refresh" label="Try again" onPress={reload} />
        </Message>
      </Box>
    );
  }
  // Neither data nor an error means that the answer is still to come.
  if (!data) return <RowSkeleton itemWidth={size} itemHeight={size} />;
  // An empty list still renders its Row, just without children, so how an empty row looks is
  // decided there and not here.
  return (
    <>
      <Row title="Your playlists" itemWidth={size} testID="music-playlists">
        {data.playlists.map((playlist) => (
          <PlaylistCard key={playlist.id} playlist={playlist} size={size} />
        ))}
      </Row>
      <Row title="Mixes for you" itemWidth={size} testID="music-mixes">
        {data.mixes.map((mix) => (
          <MixCard key={mix.id} mix={mix} size={size} />
        ))}
      </Row>
      <Row title="Recently played" itemWidth={size} testID="music-recent">
        {data.recent.map((album) => (
          <AlbumCard key={album.id} album={album} size={size} />
        ))}
      </Row>
      <Row title="Artists" itemWidth={size} testID="music-artists">
        {data.artists.map((artist) => (
          <ArtistCard key={artist.id} artist={artist} size={size} />
        ))}
      </Row>
      <Row title="Soundtracks from your library" itemWidth={size} testID="music-soundtracks">
        {data.soundtracks.map((album) => (
          <AlbumCard key={album.id} album={album} size={size} />
        ))}
      </Row>
      <AlbumGrid grid={grid} albums={data.albums} />
    </>
  );
};
