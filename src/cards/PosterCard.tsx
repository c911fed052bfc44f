import { memo } from "react";
import type { Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { T } from "../ui/primitives/T";
import { CardPressable } from "./CardPressable";

export type PosterCardProps = {
  title: Title;
  width: number;
  /** The card's place in a ranked row, from 1. */
  rank?: number;
  onPress: (title: Title) => void;
  showTitle?: boolean;
  preferFocus?: boolean;
};

export const PosterCard = memo(({ title, width, onPress, showTitle = true }: PosterCardProps) => (
  <CardPressable label={title.name} onPress={() => onPress(title)} preview={{ title }} style={{ width }}>
    <Art uri={title.poster} width={width} height={Math.round(width * 1.5)} radius={14} />
    {showTitle && <T lines={1}>{title.name}</T>}
  </CardPressable>
));
