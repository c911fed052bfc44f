/*
 * Draws a playlist's page from two queries: the first brings the playlist with the ids of its
 * tracks, the second the songs for those ids. CollectionPage follows only the first, so the page
 * opens as soon as the playlist is known. The panel of songs deals with the second by itself, be
 * it loading, failed or empty.
 */
import { SaveOfflineKey } from "../../../cards/buttons/SaveOfflineKey";
import { count } from "../../../navigation/usage/count";
import type { Playlist, Track } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useJamAccess } from "../jam/useJamAccess";
import { playlistQuery, tracksQuery } from "../musicQueries";
import { playlistChips } from "../musicTexts";
import { Mosaic } from "../tiles/Mosaic";
import { TrackList } from "../tracks/TrackList";
import { usePlayTracks } from "../usePlayTracks";
import { useShuffle } from "../useShuffle";
import { useTellFailure } from "../useTellFailure";
import { CollectionHeader } from "./CollectionHeader";
import { CollectionPage } from "./CollectionPage";
import { SongPanel } from "./SongPanel";
import { useButtonSize } from "./useButtonSize";
import { useCoverSize } from "./useCoverSize";

/**
 * Stands in until the songs have come. A [] written into the default below would be a new list on
 * each render for the hooks that take the tracks.
 */
const NONE: readonly Track[] = [];

export const PlaylistScreen = ({ id }: { id: string }) => {
  const { gutter } = useLayout();
  const answer = useQuery(playlistQuery(id));
  const size = useCoverSize();
  // The page's cover is the playlist's first one or, if it has none, that of the first song, so it
  // may come later than the name.
  const { data } = answer;
  // Runs from the first render on, with no ids until the playlist is there. Its loading and error
  // therefore concern the songs alone and are kept apart from those of the answer above.
  const { data: tracks = NONE, loading, error, reload } = useQuery(tracksQuery(data?.trackIds ?? []));
  return (
    <CollectionPage
      what="playlist"
      answer={answer}
      name={data?.name}
      cover={data?.covers[0] ?? tracks[0]?.cover}
      skeleton={{ width: size, height: size, radius: 22 }}
    >
      {(playlist) => {
        // Only a playlist that can be edited passes its id on to the track list.
        const { name, description, covers, kind, trackIds, canEdit } = playlist;
        const liked = kind === "liked";
        // The order of the cases in the panel matters: songs if there are any, then the error,
        // then nothing while songs are on their way, and last the hint on how to fill the list.
        // With 12 ids still loading the panel stays blank; with none the hint shows at once,
        // whatever loading says.
        return (
          <>
            <CollectionHeader
              eyebrow={liked ? "YOUR FAVOURITES" : "PLAYLIST"}
              title={name}
              chips={playlistChips(playlist, tracks)}
              cover={<Mosaic covers={covers} size={size} radius={22} liked={liked} />}
              actions={<PlaylistButtons playlist={playlist} tracks={tracks} />}
            />
            {description !== "" && (
              <Box style={{ paddingHorizontal: gutter }}>
                <T weight="500" size={16} color={colors.textSoft}>
                  {description}
                </T>
              </Box>
            )}
            <SongPanel label="Tracks">
              {(sides) =>
                tracks.length > 0 ? (
                  <TrackList
                    tracks={tracks}
                    label="Tracks"
                    showCover
                    playlistId={canEdit ? id : undefined}
                    sides={sides}
                  />
                ) : error !== undefined ? (
                  <Box style={{ padding: 14 }}>
                    <LoadFailed inline title="The songs couldn't load" error={error} onRetry={reload} />
                  </Box>
                ) : (
                  !(loading && trackIds.length > 0) && (
                    <T color={colors.muted} style={{ padding: 14 }}>
                      {liked ? "Songs you heart show up here." : "Add songs from any track's menu."}
                    </T>
                  )
                )
              }
            </SongPanel>
          </>
        );
      }}
    </CollectionPage>
  );
};

/**
 * Play and shuffle take the loaded songs, while the Jam is given the playlist's ids. Saving is
 * offered only for playlists of the kind "user" that have ids, and doesn't wait for the songs.
 */
const PlaylistButtons = ({ playlist, tracks }: { playlist: Playlist; tracks: readonly Track[] }) => {
  const keySize = useButtonSize();
  const source = useSource();
  const access = useJamAccess();
  const tellFailure = useTellFailure();
  const play = usePlayTracks(tracks);
  const shuffle = useShuffle(tracks);
  // Goes by the songs and not by the ids: a playlist with 12 ids keeps these keys off until its
  // songs have loaded, the one for a Jam included.
  const disabled = tracks.length === 0;
  const jam = async () => {
    // Awaited so that only a Jam that did start is counted. If it fails, the count is skipped and
    // the rejection reaches the catch at the key, which hands it to tellFailure.
    await source.startJam(playlist.trackIds, 0, 0);
    count("jam.start");
  };
  return (
    <>
      <Keycap
        icon="play"
        label="Play"
        variant="primary"
        size={keySize}
        preferFocus
        disabled={disabled}
        onPress={() => play()}
      />
      <Keycap icon="shuffle" label="Shuffle" size={keySize} disabled={disabled} onPress={shuffle} />
      {access.start && (
        <Keycap
          icon="headphones"
          label="Jam this"
          size={keySize}
          disabled={disabled}
          onPress={() => void jam().catch(tellFailure)}
        />
      )}
      {playlist.kind === "user" && playlist.trackIds.length > 0 && (
        <SaveOfflineKey kind="playlist" id={playlist.id} size={keySize} />
      )}
    </>
  );
};
