import { memo } from "react";
import type { Progress, Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { T } from "../ui/primitives/T";
import { CardPressable } from "./CardPressable";
import type { TitleMenuTarget } from "./menu/TitleMenuTarget";

export type ContinueCardProps = {
  title: Title;
  progress?: Progress;
  width: number;
  onPress: (title: Title, progress?: Progress) => void;
  /** Marks the one card that the user most likely wants. */
  highlighted?: boolean;
  /** Takes the place of the title's own art. */
  image?: string;
  menuContext?: TitleMenuTarget["context"];
  preferFocus?: boolean;
};

/** A title that the user has begun. */
export const ContinueCard = memo(({ title, progress, width, onPress, image }: ContinueCardProps) => (
  <CardPressable
    label={title.name}
    onPress={() => onPress(title, progress)}
    preview={{ title, progress, image }}
    style={{ width }}
  >
    <Art uri={image ?? title.thumb} width={width} height={Math.round((width * 9) / 16)} radius={14} />
    <T lines={1}>{title.name}</T>
  </CardPressable>
));
