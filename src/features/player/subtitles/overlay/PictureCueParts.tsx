/*
 * Turns one picture cue into images laid at absolute places: placeParts answers the boxes in the
 * order of the cue's parts, so the same index finds the PNG data to stretch into a box.
 */
import { Image } from "react-native";
import type { PictureCue } from "../../../../source/contract/subtitles";
import { placeParts } from "./pictureGeometry";
import type { Stage } from "./useStage";

type PictureCuePartsProps = {
  cue: PictureCue;
  stage: Stage;
  /** What the controls cover from below. */
  covered: number;
};

export const PictureCueParts = ({ cue, stage: { view, picture }, covered }: PictureCuePartsProps) =>
  placeParts(cue, picture, view, covered).map((box, index) => (
    <Image
      key={`${cue.s} ${index}`}
      source={{ uri: `data:image/png;base64,${cue.i[index]?.d}` }}
      resizeMode="stretch"
      style={[{ position: "absolute" }, box]}
    />
  ));
