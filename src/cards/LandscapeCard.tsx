import { memo } from "react";
import type { Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { T } from "../ui/primitives/T";
import { CardPressable } from "./CardPressable";

export type LandscapeCardProps = {
  title: Title;
  width: number;
  onPress: (title: Title) => void;
  /** Names the episode that the card stands for. */
  caption?: string;
  /** Takes the place of the title's own art. */
  image?: string;
  preferFocus?: boolean;
};

export const LandscapeCard = memo(({ title, width, onPress, caption, image }: LandscapeCardProps) => (
  <CardPressable label={title.name} onPress={() => onPress(title)} preview={{ title, image }} style={{ width }}>
    <Art uri={image ?? title.thumb} width={width} height={Math.round((width * 9) / 16)} radius={14} />
    <T lines={1}>{title.name}</T>
    <T lines={1}>{caption}</T>
  </CardPressable>
));
