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

export const SearchResults = ({ results }: { results: MusicSearchResults }) => {
  const { phone, gutter } = useLayout();
  const { query, tracks, albums, artists, playlists } = results;
  const size = phone ? 130 : 170;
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
        <Box style={[styles.grid, { paddingHorizontal: gutter, gap: phone ? 14 : 20 }]}>
          {artists.map((artist) => (
            <ArtistCard key={artist.id} artist={artist} size={size} />
          ))}
          {albums.map((album) => (
            <AlbumCard key={album.id} album={album} size={size} />
          ))}
          {playlists.map((playlist) => (
            <PlaylistCard key={playlist.id} playlist={playlist} size={size} />
          ))}
        </Box>
      )}
    </>
  );
};

const styles = StyleSheet.create({ grid: { flexDirection: "row", flexWrap: "wrap" } });
