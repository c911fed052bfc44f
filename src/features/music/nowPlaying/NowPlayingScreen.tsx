import { useRef } from "react";
import type { ScrollView } from "react-native";
import { useAudio } from "../../../navigation/audio/useAudio";
import { Page } from "../../../navigation/Page";
import { NothingPlaying } from "./NothingPlaying";
import { Player } from "./Player";
import { QuietJam } from "./QuietJam";

/** What is heard, as large as it deserves. */
export const NowPlayingScreen = ({ initialTab }: { initialTab?: string }) => {
  const current = useAudio((audio) => audio.current);
  const inJam = useAudio((audio) => audio.jam !== null);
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
