/*
 * Puts together the music page: title, Jam keys, search field, and below them either search
 * results or the rows of the home. Typed text passes through a pause before it becomes a query,
 * and that settled text decides whether the rows are shown. The home query is read here and handed
 * down, because its newest album also colours the page and fills the shortcut under the search
 * field.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { PageTitle } from "../../../navigation/PageTitle";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import { useNoteOpened } from "../../../source/hooks/useNoteOpened";
import { useRetry } from "../../../source/hooks/useRetry";
import { useSettled } from "../../../source/hooks/useSettled";
import { useQuery } from "../../../source/query/useQuery";
import { SearchField } from "../../../ui/forms/SearchField";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { useKept } from "../../../ui/visit/useKept";
import { JamJoinSheet } from "../jam/JamJoinSheet";
import { JamStartKey } from "../jam/JamStartKey";
import { useJamAccess } from "../jam/useJamAccess";
import { musicHomeQuery, musicSearchQuery } from "../musicQueries";
import { JumpBackIn } from "./JumpBackIn";
import { MusicRows } from "./MusicRows";
import { SearchResults } from "./SearchResults";

const PAUSE_MS = 200;

/** Searches at a pause in typing. The last answer stays until there is another. */
const useMusicSearch = () => {
  // What is typed and what is searched for are two values: the field follows each keystroke, while
  // the query sees a text once it has stood still for 200 ms. Typing "abba" quickly thus asks
  // once, for "abba".
  const [typed, setTyped] = useKept("search", "");
  const text = useSettled(typed, PAUSE_MS);
  const answer = useQuery(musicSearchQuery(text));
  const { data } = answer;
  // While the next text is searched for, the answer is still the last one's.
  useRetry({ ...answer, data: data?.query === text ? data : undefined });
  const isActive = text !== "";
  // Results are held back in two cases: when the field has been emptied, and when the data still
  // belongs to the empty text. Without the second, the first search would briefly show the answer
  // to "". In that moment isActive is already true while results is undefined, so callers must
  // handle the two separately.
  return { typed, setTyped, isActive, results: isActive && data?.query !== "" ? data : undefined };
};

/** On the smallest phones, two large buttons beside each other would cut their words. */
const NARROW = 360;

/** The server's music: what was heard, what there is, and what is looked for. */
export const MusicScreen = ({ jamCode }: { jamCode?: string }) => {
  useCountScreen("music.open");
  useNoteOpened("music");
  const { phone, gutter, width } = useLayout();
  // A width of 359 gives small keys, 360 already the medium ones.
  const keySize = width < NARROW ? "sm" : "md";
  const pageTop = usePageTop();
  const access = useJamAccess();
  const answer = useQuery(musicHomeQuery);
  useRetry(answer);
  const search = useMusicSearch();
  // The code opens the sheet at the first render alone, as it is just the initial state. Closing
  // the sheet therefore holds even though jamCode is still set.
  const [joining, setJoining] = useState(jamCode !== undefined);
  // Undefined while the home loads and when nothing was played; the page then has no cover to glow
  // with and no shortcut.
  const recent = answer.data?.recent[0];

  return (
    <Page name="Music" testID="music-screen" glow={recent?.cover}>
      <Box style={{ paddingTop: pageTop, gap: phone ? 24 : 34 }}>
        <Box style={{ paddingHorizontal: gutter }}>
          <Box style={styles.top}>
            <LibraryTop active="music" />
            <Box style={phone ? styles.stacked : styles.line}>
              <PageTitle>Music</PageTitle>
              {access.join && (
                <Box style={styles.keys}>
                  <JamStartKey size={keySize} />
                  <Keycap icon="link" label="Join a Jam" size={keySize} grow={phone} onPress={() => setJoining(true)} />
                </Box>
              )}
            </Box>
            <SearchField
              label="Search songs, albums, artists and playlists"
              placeholder="Songs, albums, artists, playlists"
              text={search.typed}
              onText={search.setTyped}
            />
            {!search.results && recent && <JumpBackIn album={recent} />}
          </Box>
        </Box>
        {search.results && <SearchResults results={search.results} />}
        {!search.isActive && <MusicRows answer={answer} />}
      </Box>
      {joining && <JamJoinSheet initialCode={jamCode} onClose={() => setJoining(false)} />}
    </Page>
  );
};

const styles = StyleSheet.create({
  top: { gap: 22 },
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 20 },
  stacked: { gap: 16 },
  keys: { flexDirection: "row", gap: 12 },
});
