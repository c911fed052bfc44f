/*
 * Chooses what the full player page shows: the player for a current song, a waiting page for a Jam
 * without one, or else a message with a way back. The page lends its scroller to the player, which
 * can thus bring its panel into view.
 */
import { useRef } from "react";
import type { ScrollView } from "react-native";
import { Page } from "../../../navigation/Page";
import { PageMessage } from "../../../navigation/PageMessage";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Keycap } from "../../../ui/kit/Keycap";
import { JamStartKey } from "../jam/JamStartKey";
import { Player } from "./Player";
import { QuietJam } from "./QuietJam";

/**
 * Only reached with neither a song nor a Jam, so starting a Jam can be offered here if the
 * features include it.
 */
const NothingPlaying = () => {
  const { back } = useRouter();
  const { jams } = useFeatures();
  return (
    <PageMessage level={1} title="Nothing playing" text="">
      <Keycap icon="chevronLeft" label="Back" preferFocus onPress={() => back({ name: "music" })} />
      {jams && <JamStartKey />}
    </PageMessage>
  );
};

/** What is heard, as large as it deserves. */
export const NowPlayingScreen = ({ initialTab }: { initialTab?: string }) => {
  const current = useAudio((audio) => audio.current);
  // Selects a mere yes or no, as changes within the Jam don't matter here.
  const inJam = useAudio((audio) => audio.jam !== null);
  // Made here because the page owns the scroll view and the player below has to move it.
  const page = useRef<ScrollView>(null);
  return (
    <Page
      name={current?.title ?? "Now playing"}
      testID="now-playing-screen"
      glow={current?.cover}
      chrome={false}
      scroller={page}
      contentStyle={{ paddingBottom: 0 }}
    >
      {current ? (
        <Player item={current} initialTab={initialTab} page={page} />
      ) : inJam ? (
        <QuietJam />
      ) : (
        <NothingPlaying />
      )}
    </Page>
  );
};
