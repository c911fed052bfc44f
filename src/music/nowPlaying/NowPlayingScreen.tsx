/*
 * Lays out the page around the player, or a notice while there is no current track. It holds the
 * refs that tie the page to the queue: the player gets both, and each scroll of the page has the
 * queue's grid follow.
 */
import { useRef } from "react";
import type { ScrollView } from "react-native";
import { useAudio } from "../../navigation/audio/useAudio";
import { Page } from "../../navigation/Page";
import type { CardGridHandle } from "../../ui/grid/CardGrid";
import { TvScaled } from "../../ui/metrics/TvScaled";
import { GLOW_ALONE } from "../collections/CollectionPage";
import { NothingPlaying } from "./NothingPlaying";
import { Player } from "./Player";

/** What is heard, as large as it deserves. */
export const NowPlayingScreen = ({ initialTab }: { initialTab?: string }) => {
  // Also gives the page its name and art; without a track, the name is "Now playing".
  const current = useAudio((audio) => audio.current);
  const page = useRef<ScrollView>(null);
  // Null while no grid is attached, hence the optional call on scroll.
  const queue = useRef<CardGridHandle>(null);
  return (
    <Page
      name={current?.title ?? "Now playing"}
      testID="now-playing-screen"
      art={current?.cover}
      chrome={false}
      scroller={page}
      onScroll={() => queue.current?.follow()}
      contentStyle={{ paddingBottom: 0 }}
      {...GLOW_ALONE}
    >
      {current ? (
        <TvScaled>
          <Player item={current} initialTab={initialTab} queue={queue} page={page} />
        </TvScaled>
      ) : (
        <NothingPlaying />
      )}
    </Page>
  );
};
