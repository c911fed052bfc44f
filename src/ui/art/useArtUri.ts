import { useState } from "react";
import { PixelRatio } from "react-native";
import { canvasScale } from "../metrics/canvasScale";
import { nativeTV } from "../metrics/platform";
import { TV_FOCUS_SCALE } from "../metrics/tvMetrics";
import type { ArtProps } from "./artProps";
import { type LearnedShape, learnShape, type SizingBox, sizedArtUri } from "./artWidth";

// A focused card grows and must stay sharp.
const density = () => PixelRatio.get() * canvasScale() * (nativeTV() ? TV_FOCUS_SCALE : 1);

const sizingBox = ({ width, height, fit }: Pick<ArtProps, "width" | "height" | "fit">): SizingBox | undefined =>
  typeof width === "number" && fit === "cover"
    ? { width, height: typeof height === "number" ? height : undefined }
    : undefined;

/** The address that asks for no more pixels than are drawn, and what learns the picture's shape once it has come. */
export const useArtUri = (art: Pick<ArtProps, "uri" | "width" | "height" | "fit">) => {
  const { uri } = art;
  const [learned, setLearned] = useState<LearnedShape>();
  const box = sizingBox(art);
  const pixelRatio = density();
  const aspect = learned?.uri === uri ? learned?.aspect : undefined;
  const requested = uri && box ? sizedArtUri(uri, box, pixelRatio, aspect) : uri;

  const learn = (width: number, height: number) => {
    if (!uri || !box || !requested) return;
    const shape = learnShape({ uri, box, pixelRatio, requested, width, height });
    if (shape) setLearned(shape);
  };

  return { requested, learn };
};
