/*
 * Draws one picture at the top of its parent, faded by a mask and darkened by scrims. On the web a
 * CSS mask on the box does this, with the scrims as a layer over the image. Elsewhere a single
 * vector drawing holds the picture and the scrims in one masked group. Either way the scrims fade
 * out together with the picture.
 */
import { StyleSheet } from "react-native";
import { Art } from "../../ui/art/Art";
import { Definitions, Group, LinearGradient, Mask, Picture, Rect, Stop, Vector } from "../../ui/art/Vector";
import { isWeb } from "../../ui/metrics/platform";
import { Box } from "../../ui/primitives/Box";
import type { Stop as FadeStop, Scrim } from "../../ui/theme/scrims";
import { fadeMask } from "../../ui/theme/styles";
import { GradientFill, Gradients } from "./GradientFill";

type FadedArtProps = {
  uri: string;
  height: number;
  /**
   * Pairs of alpha and percent from the top: [1, 60] keeps the picture whole at 60% of the height,
   * [0, 100] has it gone at the bottom. The percent is also the key of a stop, so no two may share
   * one.
   */
  fade: readonly FadeStop[];
  scrims: readonly Scrim[];
  /** Which part of the picture stays in view, as CSS places it; native drawings show the middle. */
  focus?: string;
};

/** A picture that fades out from top to bottom, darkened by scrims. */
export const FadedArt = ({ uri, height, fade, scrims, focus }: FadedArtProps) =>
  isWeb ? (
    <Box style={[styles.layer, { height }, fadeMask(fade)]}>
      <Art uri={uri} height="100%" position={focus} placeholder={false} priority />
      {scrims.length > 0 && <GradientFill gradients={scrims} />}
    </Box>
  ) : (
    <Vector width="100%" height={height} style={styles.layer}>
      <Definitions>
        <LinearGradient id="fade" x1="0" y1="0" x2="0" y2="1">
          {fade.map(([alpha, at]) => (
            <Stop key={at} offset={`${at}%`} stopColor="#fff" stopOpacity={alpha} />
          ))}
        </LinearGradient>
        <Mask id="art-mask">
          <Rect width="100%" height="100%" fill="url(#fade)" />
        </Mask>
      </Definitions>
      <Group mask="url(#art-mask)">
        <Picture href={uri} width="100%" height="100%" preserveAspectRatio="xMidYMid slice" />
        <Gradients gradients={scrims} />
      </Group>
    </Vector>
  );

/**
 * Taken out of the layout, so what follows in the parent is laid out as if the picture were not
 * there.
 */
const styles = StyleSheet.create({ layer: { position: "absolute", left: 0, right: 0, top: 0 } });
