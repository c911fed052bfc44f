/*
 * Lists the user's playlists as menu entries and puts one song into the chosen one, or into a new
 * one. Both ways close the menu first and then wait for the source, so the rest runs when the menu
 * may be gone already. A failure at any step after that is caught at the press and told through
 * tellFailure.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import type { Playlist, Track } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { MenuButton } from "../../../ui/kit/MenuButton";
import { ownPlaylistsQuery } from "../musicQueries";
import { useTellFailure } from "../useTellFailure";
import { MenuBody } from "./MenuBody";

type PlaylistChooserProps = { track: Track; onClose: () => void };

/** Takes the place of a song's menu. The songs that the user likes are no choice: the heart does that. */
export const PlaylistChooser = ({ track, onClose }: PlaylistChooserProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const notify = useAudio((audio) => audio.notify);
  const tellFailure = useTellFailure();
  // Until the query has data the list is empty, and only the entry for a new playlist shows.
  const { data: playlists = [] } = useQuery(ownPlaylistsQuery);

  const add = async ({ id, name }: Playlist) => {
    onClose();
    // The message has to wait for this: if the source refuses, the line below is never reached and
    // only the failure is told.
    await source.addToPlaylist(id, [track.id]);
    notify(`Added to “${name}”.`);
  };
  const create = async () => {
    onClose();
    // The page can't be opened before the source has answered with the new id. A song called
    // "Blue" makes a playlist called "Blue mix".
    const { id } = await source.createPlaylist(`${track.name} mix`, [track.id]);
    navigate({ name: "playlist", id });
  };
  return (
    <MenuBody label={`Add ${track.name} to a playlist`}>
      <Eyebrow style={styles.caption}>ADD TO PLAYLIST</Eyebrow>
      {playlists.map((playlist) => (
        <MenuButton
          key={playlist.id}
          icon="library"
          label={playlist.name}
          onPress={() => void add(playlist).catch(tellFailure)}
        />
      ))}
      <MenuButton icon="plus" label="New playlist" preferFocus onPress={() => void create().catch(tellFailure)} />
    </MenuBody>
  );
};

const styles = StyleSheet.create({ caption: { paddingHorizontal: 4, paddingTop: 4 } });
