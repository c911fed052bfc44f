/*
 * Draws the music library's home: the section row, the keys to start or join a Jam, and a grid of
 * covers that lead to albums. The query supplies albums and soundtracks, while the layout decides
 * the sizes. The Jam keys don't depend on the query, so they are there while it loads and after it
 * has failed.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../cards/CardPressable";
import { failureReason } from "../../lib/failureReason";
import { LibraryTop } from "../../navigation/LibraryTop";
import { Page } from "../../navigation/Page";
import { useRouter } from "../../navigation/Router";
import { useQuery } from "../../source/query/useQuery";
import { Art } from "../../ui/art/Art";
import { Message } from "../../ui/kit/Message";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { musicHomeQuery } from "../musicQueries";
import { JamJoin } from "./JamJoin";
import { JamStartKey } from "./JamStartKey";

/**
 * The jam parameter is a code that fills the join field in advance; nobody joins before the user
 * confirms it.
 */
export const MusicScreen = ({ jam }: { jam?: string }) => {
  const { phone, gutter } = useLayout();
  const { navigate } = useRouter();
  // The failure message shows only without data, so a failed reload leaves the albums already
  // drawn in place.
  const { data, error } = useQuery(musicHomeQuery);
  // Soundtracks follow the albums in one list. The first entry of this list asks for the focus, so
  // with no albums that is the first soundtrack.
  const albums = data ? [...data.albums, ...data.soundtracks] : [];
  // Used for the card and for both sides of its art, which keeps covers square and makes long
  // names end at the cover's edge.
  const width = phone ? 150 : 190;
  return (
    <Page name="Music" testID="music-screen" contentStyle={{ paddingHorizontal: gutter, gap: 24 }}>
      <LibraryTop active="music" />
      <Heading level={1} size={phone ? 32 : 44}>
        Music
      </Heading>
      <Box style={styles.keys}>
        <JamStartKey />
        <JamJoin initialCode={jam} />
      </Box>
      {!data && !!error && <Message title="The music couldn't load" text={failureReason(error)} />}
      <Box style={styles.grid}>
        {albums.map(({ id, name, artist, cover }, place) => (
          <CardPressable
            key={id}
            label={`${name}, ${artist}`}
            page={{ name: "album", id }}
            preferFocus={place === 0}
            onPress={() => navigate({ name: "album", id })}
            style={[styles.album, { width }]}
          >
            <Art uri={cover} alt="" width={width} height={width} radius={14} />
            <T weight="700" lines={1}>
              {name}
            </T>
            <T size={12} lines={1} color={colors.muted}>
              {artist}
            </T>
          </CardPressable>
        ))}
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  grid: { flexDirection: "row", flexWrap: "wrap", gap: 20 },
  album: { gap: 4, borderRadius: 14 },
});
