import { useMemo } from "react";
import { View } from "react-native";
import { useSettings } from "../../../source/SettingsProvider";
import { useVideoSize, type VideoSize } from "../../../ui/overVideo/useVideoSize";
import { subtitleStyleFrom } from "../../../ui/subtitles/subtitleStyle";
import { usePlayer } from "../usePlayer";
import { FileCueOverlay } from "./overlay/FileCueOverlay";
import { LoadingNotice } from "./overlay/LoadingNotice";
import { overlayStyle } from "./overlay/overlayStyle";
import { SubtitleOverlay } from "./overlay/SubtitleOverlay";

/** How far up the seek bar reaches. Narrow players have the clock in a line of its own below it. */
const controlsHeight = ({ phone, narrow }: VideoSize) => {
  if (narrow) return 138;
  return phone ? 104 : 120;
};

/** Low players have no room for text between the seek bar and the large keys, but above those, below the title. */
const BELOW_TITLE = 56;

const USUAL_BOTTOM = 60;

/** The chosen subtitles, over the picture and under the controls. */
export const PlayerSubtitles = () => {
  const { subtitles, video, chrome } = usePlayer();
  const { videoRef } = video;
  const settings = useSettings();
  const look = useMemo(() => subtitleStyleFrom(settings), [settings]);
  const size = useVideoSize();
  const covered = chrome.shown ? controlsHeight(size) : 0;
  const top = chrome.shown && size.low ? BELOW_TITLE : undefined;
  const { buffer, cues, cueStream } = subtitles;
  const shared = { videoRef, look, covered, top };
  if (buffer) return <SubtitleOverlay {...shared} buffer={buffer} loading={cueStream.status === "loading"} />;
  if (cues.length > 0) return <FileCueOverlay {...shared} cues={cues} />;
  return (
    cueStream.status === "loading" && (
      <View style={overlayStyle}>
        <LoadingNotice bottom={Math.max(USUAL_BOTTOM, covered)} isBrief={!chrome.shown} />
      </View>
    )
  );
};
