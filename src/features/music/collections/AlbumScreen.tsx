/*
 * Draws the page of one album. The screen asks for the album by its id and hands the whole answer
 * to CollectionPage, which calls the function inside it only once there is data to draw. That
 * function puts together the header, the track list and the note on the source. Playing and radio
 * go through the audio store, while the favorite mark is saved through the source.
 */
import { StyleSheet } from "react-native";
import { SaveOfflineKey } from "../../../cards/buttons/SaveOfflineKey";
import { useOptimisticToggle } from "../../../cards/buttons/useOptimisticToggle";
import { SourceNote } from "../../../cards/SourceNote";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import { useAudio } from "../../../source/audio/useAudio";
import type { Album } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { albumQuery } from "../musicQueries";
import { albumChips, albumReadouts } from "../musicTexts";
import { TrackList } from "../tracks/TrackList";
import { useShuffle } from "../useShuffle";
import { useTellFailure } from "../useTellFailure";
import { CollectionHeader } from "./CollectionHeader";
import { CollectionPage } from "./CollectionPage";
import { SongPanel } from "./SongPanel";
import { useButtonSize } from "./useButtonSize";
import { useCoverSize } from "./useCoverSize";

export const AlbumScreen = ({ id }: { id: string }) => {
  const answer = useQuery(albumQuery(id));
  // Shared by the cover and its skeleton, along with the radius of 22, so that nothing shifts when
  // the album takes the skeleton's place.
  const size = useCoverSize();
  const { gutter } = useLayout();
  // The page wants a name and a cover even before the album is there, so both are read from here
  // with ?. and are undefined until then.
  const { data } = answer;
  return (
    <CollectionPage
      what="album"
      answer={answer}
      name={data?.name}
      cover={data?.cover}
      skeleton={{ width: size, height: size, radius: 22 }}
    >
      {(album) => (
        <>
          <CollectionHeader
            eyebrow={album.genre === "Soundtrack" ? "SOUNDTRACK" : "ALBUM"}
            title={album.name}
            chips={albumChips(album)}
            cover={
              <Art uri={album.cover} alt={`${album.name} cover`} width={size} height={size} radius={22} priority />
            }
            actions={<AlbumButtons album={album} />}
            readouts={albumReadouts(album.tracks)}
          />
          <SongPanel label="Tracks">
            {(sides) => <TrackList tracks={album.tracks} label="Tracks" sides={sides} />}
          </SongPanel>
          <SourceNote about="music" style={{ marginHorizontal: gutter }} />
        </>
      )}
    </CollectionPage>
  );
};

/**
 * Drawn only with a loaded album, so its hooks can read the tracks and the favorite mark without
 * asking whether there is data. In AlbumScreen itself they would have to run before that.
 */
const AlbumButtons = ({ album }: { album: Album }) => {
  const keySize = useButtonSize();
  const source = useSource();
  const { navigate } = useRouter();
  // Until the engine has started, this and startRadio are the audio store's waiting versions,
  // which keep a call and repeat it once the engine is there. Selecting them from the state lets
  // the keys change over to the engine's own.
  const playAlbum = useAudio((audio) => audio.playAlbum);
  const startRadio = useAudio((audio) => audio.startRadio);
  // Shuffle belongs to the player and not to this album, so the key can be lit while something
  // else is playing.
  const isShuffled = useAudio((audio) => audio.shuffle);
  const shuffle = useShuffle(album.tracks);
  // Without an artistId there is no page to open, and the artist's key is left out.
  const { id, artist, artistId } = album;
  const tellFailure = useTellFailure();
  // The heart is drawn from this value and not from album.favorite, which is only handed in here,
  // together with the function that saves the next value and the one that tells of a failure.
  const [favorite, toggle] = useOptimisticToggle(
    album.favorite,
    (next) => source.setAlbumFavorite(id, next),
    id,
    tellFailure,
  );
  return (
    <>
      <Keycap
        icon="play"
        label="Play"
        variant="primary"
        size={keySize}
        preferFocus
        onPress={() => void playAlbum(album)}
      />
      <Keycap icon="shuffle" label="Shuffle" size={keySize} selected={isShuffled} onPress={shuffle} />
      <Keycap icon="live" label="Radio" size={keySize} onPress={() => void startRadio({ type: "album", id })} />
      <Keycap
        icon="heart"
        size={keySize}
        name="favorite"
        accessibilityLabel={favorite ? "Remove favorite" : "Favorite"}
        selected={favorite}
        onPress={toggle}
      />
      <SaveOfflineKey kind="album" id={id} size={keySize} />
      {artistId && (
        <Keycap
          icon="user"
          label={artist}
          size={keySize}
          role="link"
          href={addressOf({ name: "artist", id: artistId })}
          onPress={() => navigate({ name: "artist", id: artistId })}
          style={styles.artist}
        />
      )}
    </>
  );
};

/**
 * Keeps the key of an artist with a long name from growing wider than the line of buttons.
 */
const styles = StyleSheet.create({ artist: { maxWidth: "100%" } });
