/*
 * Offers the actions for one song and swaps itself for the playlist chooser when that is asked
 * for. Most entries close the menu and then act; "Add to playlist" keeps it open, because the
 * chooser appears in its place. The actions go to the audio store, the router or the source.
 * Entries for the playlist, the artist and the album appear only when there is one to act on.
 */
import { useState } from "react";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import type { Track } from "../../../source/contract/music";
import { prefetchQuery } from "../../../source/query/queriesOf";
import { useSource } from "../../../source/SourceProvider";
import { MenuButton } from "../../../ui/kit/MenuButton";
import { ownPlaylistsQuery } from "../musicQueries";
import { trackItem } from "../queueItems";
import { useTellFailure } from "../useTellFailure";
import { MenuBody } from "./MenuBody";
import { PlaylistChooser } from "./PlaylistChooser";

type TrackMenuProps = {
  track: Track;
  /** The playlist that the song can be taken out of, and where it stands among its songs. */
  playlist?: { id: string; trackIds: readonly string[]; place: number };
  onClose: () => void;
};

/** All that can be done with a song. */
export const TrackMenu = ({ track, playlist, onClose }: TrackMenuProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const playNext = useAudio((audio) => audio.playNext);
  const addToQueue = useAudio((audio) => audio.addToQueue);
  const startRadio = useAudio((audio) => audio.startRadio);
  const tellFailure = useTellFailure();
  // Goes from undefined to "soon" while the playlists are read, which changes the entry's label,
  // and then to "now", which shows the chooser.
  const [choosing, setChoosing] = useState<"soon" | "now">();
  // Has to stay below all the hooks: React needs the same hooks in the same order on each draw.
  if (choosing === "now") return <PlaylistChooser track={track} onClose={onClose} />;

  const { id, albumId, artistId } = track;
  // Catches its own failure, because closing drops the promise that it gets back.
  const remove = ({ id: from, place, trackIds }: NonNullable<typeof playlist>) =>
    source.removeFromPlaylist(from, id, place, trackIds).catch(tellFailure);
  const items = () => [trackItem(track, source.getTrackUrl)];
  // Playlists that came once the chooser is open would move what somebody is about to press there.
  const choose = async () => {
    setChoosing("soon");
    // A failed read is swallowed here so that the chooser opens regardless; a new playlist can
    // still be made there.
    await prefetchQuery(source, ownPlaylistsQuery).catch(() => {});
    setChoosing("now");
  };
  // Wraps an action so that the menu is closed before it starts. What the action gives back is
  // dropped, so a promise that may fail has to be caught inside the action.
  const closing = (act: () => unknown) => () => {
    onClose();
    void act();
  };
  return (
    <MenuBody label={`${track.name} actions`}>
      <MenuButton icon="next" label="Play next" preferFocus onPress={closing(() => playNext(items()))} />
      <MenuButton icon="episodes" label="Add to queue" onPress={closing(() => addToQueue(items()))} />
      <MenuButton
        icon="plus"
        label={choosing ? "Reading playlists…" : "Add to playlist"}
        onPress={() => void choose()}
      />
      {playlist && (
        <MenuButton icon="trash" label="Remove from this playlist" onPress={closing(() => remove(playlist))} />
      )}
      <MenuButton icon="live" label="Start radio" onPress={closing(() => startRadio({ type: "track", id }, track))} />
      {artistId && (
        <MenuButton
          icon="user"
          label="Go to artist"
          onPress={closing(() => navigate({ name: "artist", id: artistId }))}
        />
      )}
      {albumId && (
        <MenuButton
          icon="music"
          label="Go to album"
          onPress={closing(() => navigate({ name: "album", id: albumId }))}
        />
      )}
    </MenuBody>
  );
};
