import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { Track } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { MenuKey } from "../../../ui/kit/MenuKey";
import { musicHomeQuery } from "../musicQueries";
import { MenuBody } from "./MenuBody";

type PlaylistChooserProps = { track: Track; onClose: () => void };

/** Takes the place of a song's menu. The songs that the user likes are no choice: the heart does that. */
export const PlaylistChooser = ({ track, onClose }: PlaylistChooserProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const { data } = useQuery(musicHomeQuery);
  const playlists = data?.playlists.filter(({ kind, canEdit }) => kind === "user" && canEdit) ?? [];

  const add = (playlistId: string) => {
    onClose();
    source.addToPlaylist(playlistId, [track.id]).catch(() => {});
  };
  const create = async () => {
    onClose();
    const { id } = await source.createPlaylist(`${track.name} mix`, [track.id]);
    navigate({ name: "playlist", id });
  };
  return (
    <MenuBody label={`Add ${track.name} to a playlist`}>
      <Eyebrow style={styles.caption}>ADD TO PLAYLIST</Eyebrow>
      {playlists.map(({ id, name }) => (
        <MenuKey key={id} icon="library" label={name} onPress={() => add(id)} />
      ))}
      <MenuKey icon="plus" label="New playlist" preferFocus onPress={() => void create().catch(() => {})} />
    </MenuBody>
  );
};

const styles = StyleSheet.create({ caption: { paddingHorizontal: 4, paddingTop: 4 } });
