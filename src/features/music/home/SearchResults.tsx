/*
 * Shows one answer of the music search: songs as a list in a panel, then artists, albums and
 * playlists together in one wrapping grid. Either part is left out when it has nothing, and if
 * both are empty a single sentence names the text that was searched for.
 */
import { StyleSheet } from "react-native";
import type { MusicSearchResults } from "../../../source/contract/music";
import { Glass } from "../../../ui/kit/Glass";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { SongPanel } from "../collections/SongPanel";
import { AlbumCard } from "../tiles/AlbumCard";
import { ArtistCard } from "../tiles/ArtistCard";
import { PlaylistCard } from "../tiles/PlaylistCard";
import { TrackList } from "../tracks/TrackList";
import { useAlbumGrid } from "./AlbumGrid";

export const SearchResults = ({ results }: { results: MusicSearchResults }) => {
  const { gutter } = useLayout();
  // The measures come from the album grid, so cards found by a search have the same width and gap
  // as those on the home.
  const { gap, cardW, inset } = useAlbumGrid();
  const { query, tracks, albums, artists, playlists } = results;
  // The three kinds share one grid, so their sum decides whether it is drawn: 0 artists, 2 albums
  // and 1 playlist give 3 cards.
  const cards = artists.length + albums.length + playlists.length;
  if (tracks.length + cards === 0) {
    return (
      <Glass style={{ marginHorizontal: gutter }}>
        <T role="status">{`Nothing for “${query}”`}</T>
      </Glass>
    );
  }
  return (
    <>
      {tracks.length > 0 && (
        <SongPanel label="Songs" captioned>
          {(sides) => <TrackList tracks={tracks} label="Songs" showCover sides={sides} />}
        </SongPanel>
      )}
      {cards > 0 && (
        <Box style={[styles.grid, { paddingHorizontal: gutter + inset, gap }]}>
          {artists.map((artist) => (
            <ArtistCard key={artist.id} artist={artist} size={cardW} />
          ))}
          {albums.map((album) => (
            <AlbumCard key={album.id} album={album} size={cardW} />
          ))}
          {playlists.map((playlist) => (
            <PlaylistCard key={playlist.id} playlist={playlist} size={cardW} />
          ))}
        </Box>
      )}
    </>
  );
};

const styles = StyleSheet.create({ grid: { flexDirection: "row", flexWrap: "wrap" } });
