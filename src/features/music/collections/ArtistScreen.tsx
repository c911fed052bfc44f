/*
 * Draws an artist's page from a single query that brings the artist, the albums and the top songs
 * together. Play works on the top songs, and is off without any, while Radio needs only the
 * artist's id. The portrait's size is worked out here, since the header and the loading skeleton
 * both need it.
 */
import { StyleSheet } from "react-native";
import { Row } from "../../../cards/row/Row";
import { useAudio } from "../../../source/audio/useAudio";
import { useQuery } from "../../../source/query/useQuery";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { artistQuery } from "../musicQueries";
import { artistChips } from "../musicTexts";
import { AlbumCard } from "../tiles/AlbumCard";
import { useTileSize } from "../tiles/useTileSize";
import { TrackList } from "../tracks/TrackList";
import { usePlayTracks } from "../usePlayTracks";
import { CollectionHeader } from "./CollectionHeader";
import { CollectionPage } from "./CollectionPage";
import { SongPanel } from "./SongPanel";
import { useButtonSize } from "./useButtonSize";

/**
 * One array for all renders, so that usePlayTracks isn't handed a new list each time while nothing
 * has loaded.
 */
const NONE = [] as const;

export const ArtistScreen = ({ id }: { id: string }) => {
  const keySize = useButtonSize();
  const { phone, tv, low, width } = useLayout();
  const answer = useQuery(artistQuery(id));
  // The row is told the same width that the cards are drawn with, so the two have to change
  // together.
  const tile = useTileSize();
  // A hook can't wait for the data, so it stands outside the function that draws the page and
  // works on an empty list until the songs are there.
  const play = usePlayTracks(answer.data?.topTracks ?? NONE);
  const startRadio = useAudio((audio) => audio.startRadio);
  const { data } = answer;
  // The first match wins, so a low screen gives 160 even on a television. Elsewhere it is 28
  // percent of the width, up to 260: a width of 800 gives 224, and 1200 would give 336 and is held
  // at 260. Half of it as the radius makes both portrait and skeleton round.
  const size = low ? 160 : tv || phone ? 200 : Math.min(260, Math.round(0.28 * width));
  return (
    <CollectionPage
      what="artist"
      answer={answer}
      name={data?.artist.name}
      cover={data?.artist.image}
      skeleton={{ width: size, height: size, radius: size / 2 }}
    >
      {({ artist, albums, topTracks }) => (
        <>
          <CollectionHeader
            eyebrow="ARTIST"
            title={artist.name}
            chips={artistChips(artist.genres, albums.length)}
            cover={
              <Art uri={artist.image} alt="" width={size} height={size} radius={size / 2} style={styles.portrait} />
            }
            actions={
              <>
                <Keycap
                  icon="play"
                  label="Play"
                  variant="primary"
                  size={keySize}
                  preferFocus
                  disabled={topTracks.length === 0}
                  onPress={() => play()}
                />
                <Keycap
                  icon="live"
                  label="Radio"
                  size={keySize}
                  onPress={() => void startRadio({ type: "artist", id })}
                />
              </>
            }
          />
          {topTracks.length > 0 && (
            <SongPanel label="Popular" captioned>
              {(sides) => <TrackList tracks={topTracks} label="Popular" showCover sides={sides} />}
            </SongPanel>
          )}
          <Row title="Discography" itemWidth={tile}>
            {albums.map((album) => (
              <AlbumCard key={album.id} album={album} size={tile} />
            ))}
          </Row>
        </>
      )}
    </CollectionPage>
  );
};

/**
 * Holds the portrait at its full width beside a long title, so that it stays a circle.
 */
const styles = StyleSheet.create({ portrait: { flexShrink: 0 } });
