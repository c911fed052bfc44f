/*
 * Shows an album as a square card with a small play key over its cover. The card itself leads to
 * the album's page, while the key starts the album or toggles it if it is current already. The key
 * is the card's sibling, laid over it by absolute position, so its press is not nested in the
 * card's. On a TV the key is left out.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import type { Album } from "../../../source/contract/music";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { onTV } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { albumLine } from "../musicTexts";
import { SquareCard } from "./SquareCard";

/** Plays an album, or stops and goes on with the one that is heard already. */
const useAlbumPlay = (album: Album) => {
  // Judged by the parent of the current entry. trackItem names a song's album as its parent, so a
  // song queued that way from elsewhere also makes its album current, and a press then toggles
  // rather than calling playAlbum.
  const isCurrent = useAudio(({ current }) => current?.parent.type === "album" && current.parent.id === album.id);
  const toggle = useAudio((audio) => audio.toggle);
  const playAlbum = useAudio((audio) => audio.playAlbum);
  return () => (isCurrent ? toggle() : void playAlbum(album));
};

export const AlbumCard = memo(({ album, size }: { album: Album; size: number }) => {
  const { navigate } = useRouter();
  const page = { name: "album", id: album.id } as const;
  return (
    <Box>
      <SquareCard
        label={album.name}
        sublabel={albumLine(album)}
        accessibilityLabel={album.artist ? `${album.name} by ${album.artist}` : album.name}
        size={size}
        page={page}
        onPress={() => navigate(page)}
      >
        <Art uri={album.cover} width="100%" height="100%" />
      </SquareCard>
      {/* On a remote's way along a row, each card would otherwise be two. */}
      {!onTV() && <PlayButton album={album} size={size} />}
    </Box>
  );
});

const PlayButton = ({ album, size }: { album: Album; size: number }) => {
  const { phone } = useLayout();
  const isPlaying = useAudio(({ current, playing }) => playing && current?.parent.id === album.id);
  const play = useAlbumPlay(album);
  // Places the key in the lower right corner of the cover. For a card of 190 off the phone, top is
  // 190 - 12 - 38 = 140, so the key ends at 178, 12 above the cover's edge.
  const edge = phone ? 8 : 12;
  return (
    <Keycap
      size="sm"
      variant={isPlaying ? "primary" : "default"}
      icon={isPlaying ? "pause" : "play"}
      accessibilityLabel={`${isPlaying ? "Pause" : "Play"} ${album.name}`}
      onPress={play}
      style={[styles.play, { right: edge, top: size - edge - PLAY_SIZE }]}
    />
  );
};

/**
 * Taken as the height of the small key; if that changes, this has to follow or the key leaves its
 * corner.
 */
const PLAY_SIZE = 38;

const styles = StyleSheet.create({ play: { position: "absolute" } });
