import { StyleSheet } from "react-native";
import { formatClock } from "../../lib/clock";
import { failureReason } from "../../lib/failureReason";
import { useAudio } from "../../navigation/audio/useAudio";
import { Page } from "../../navigation/Page";
import { useQuery } from "../../source/query/useQuery";
import { Art } from "../../ui/art/Art";
import { Keycap } from "../../ui/kit/Keycap";
import { Message } from "../../ui/kit/Message";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { albumQuery } from "../musicQueries";

export const AlbumScreen = ({ id }: { id: string }) => {
  const { phone, gutter } = useLayout();
  const { data: album, error } = useQuery(albumQuery(id));
  const playAlbum = useAudio((audio) => audio.playAlbum);
  const playingId = useAudio((audio) => audio.current?.trackId);
  return (
    <Page name={album?.name} testID="album-screen" contentStyle={{ paddingHorizontal: gutter, gap: 24 }}>
      {!album && !!error && <Message title="The album couldn't load" text={failureReason(error)} />}
      {album && (
        <>
          <Box style={phone ? styles.column : styles.row}>
            <Art uri={album.cover} alt="" width={200} height={200} radius={16} />
            <Box style={styles.words}>
              <Heading level={1} size={phone ? 28 : 40}>
                {album.name}
              </Heading>
              <T color={colors.muted}>{[album.artist, album.year || "", album.genre].filter(Boolean).join(" · ")}</T>
              <Keycap
                icon="play"
                label="Play"
                variant="primary"
                preferFocus
                style={styles.play}
                onPress={() => void playAlbum(album)}
              />
            </Box>
          </Box>
          <Box style={styles.songs}>
            {album.tracks.map((track, place) => (
              <Keycap
                key={track.id}
                label={`${track.number}  ${track.name}  ${formatClock(track.durationSec)}`}
                accessibilityLabel={`Play ${track.name}`}
                selected={track.id === playingId}
                onPress={() => void playAlbum(album, place)}
              />
            ))}
          </Box>
        </>
      )}
    </Page>
  );
};

const styles = StyleSheet.create({
  column: { gap: 20 },
  row: { flexDirection: "row", gap: 28, alignItems: "flex-end" },
  words: { gap: 10, flexShrink: 1 },
  play: { alignSelf: "flex-start" },
  songs: { gap: 10, alignItems: "flex-start" },
});
