/*
 * Lays subtitles over the player. useActiveCues gives the cues due at the playhead and useStage
 * the picture's place in the view; from these come the text size and the heights at which cues
 * stand. Picture cues go through placeParts, while text is split into one stack near the picture's
 * top and one for the rest. The loading notice shows only while no cue does.
 */
import { memo } from "react";
import { Image, View } from "react-native";
import { clamp } from "../../../../lib/clamp";
import type { PictureCue } from "../../../../source/contract/subtitles";
import type { SubtitleCueBuffer } from "../../../../source/playbackRules/cues/createCueBuffer";
import { subtitleBottomFactor, subtitleSizeFactor } from "../../../../ui/subtitles/subtitleLook";
import type { SubtitleStyle } from "../../../../ui/subtitles/subtitleStyle";
import type { VideoRef } from "../../engine/PlayerState";
import { LoadingNotice } from "./LoadingNotice";
import { overlayStyle } from "./overlayStyle";
import { placeParts } from "./pictureGeometry";
import { TextCues } from "./TextCues";
import { useActiveCues } from "./useActiveCues";
import { type Stage, useStage } from "./useStage";

type PictureCuePartsProps = {
  cue: PictureCue;
  stage: Stage;
  /** What the controls cover from below. */
  covered: number;
};

const PictureCueParts = ({ cue, stage: { view, picture }, covered }: PictureCuePartsProps) =>
  placeParts(cue, picture, view, covered).map((box, index) => (
    <Image
      key={`${cue.s} ${index}`}
      source={{ uri: `data:image/png;base64,${cue.i[index]?.d}` }}
      resizeMode="stretch"
      style={[{ position: "absolute" }, box]}
    />
  ));

/** The room above the highest line, as a share of the picture's height. */
const TOP_FACTOR = 0.05;

type SubtitleOverlayProps = {
  buffer: SubtitleCueBuffer;
  videoRef: VideoRef;
  look: SubtitleStyle;
  /** What the controls cover from below. */
  covered: number;
  /** Where the text begins while they leave no room below. */
  top: number | undefined;
  loading: boolean;
};

/** Draws the cues of a buffer where they belong on the video's picture. */
export const SubtitleOverlay = memo(({ buffer, videoRef, look, covered, top, loading }: SubtitleOverlayProps) => {
  const { text, image } = useActiveCues(buffer, videoRef);
  const { stage, onLayout } = useStage(videoRef);
  const { picture, below } = stage;

  // The text grows with the picture, not with the view, within 14 and 72. A picture that isn't
  // measured yet has the height 0, which gives 14.
  const size = clamp(picture.height * subtitleSizeFactor(look.size), 14, 72);
  // Counted from the view's top: a picture that begins at 140 and is 800 high puts the first line
  // at 180.
  const highest = picture.top + picture.height * TOP_FACTOR;
  // Counted from the view's bottom, and the higher of two places wins. With 100 below a picture of
  // 800 and a factor of 0.05 the text stands at 140; controls that cover 180 push it up to 180.
  const bottom = Math.max(below + picture.height * subtitleBottomFactor(look.position), covered);

  return (
    <View style={overlayStyle} onLayout={onLayout}>
      {image && picture.width > 0 && <PictureCueParts cue={image} stage={stage} covered={covered} />}
      <TextCues cues={text.filter((cue) => cue.top)} look={look} size={size} place={{ top: highest }} />
      <TextCues
        cues={text.filter((cue) => !cue.top)}
        look={look}
        size={size}
        place={top === undefined ? { bottom } : { top }}
      />
      {loading && !image && text.length === 0 && <LoadingNotice bottom={bottom} />}
    </View>
  );
});
