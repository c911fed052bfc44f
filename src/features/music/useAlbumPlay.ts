import { useAudio } from "../../navigation/audio/useAudio";
import type { Album } from "../../source/contract/music";

/** Plays an album, or stops and goes on with the one that is heard already. */
export const useAlbumPlay = (album: Album) => {
  const isCurrent = useAudio(({ current }) => current?.parent.type === "album" && current.parent.id === album.id);
  const toggle = useAudio((audio) => audio.toggle);
  const playAlbum = useAudio((audio) => audio.playAlbum);
  return () => (isCurrent ? toggle() : void playAlbum(album));
};
