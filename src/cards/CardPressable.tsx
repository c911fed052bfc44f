import { type ReactNode, useRef } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { TitleMenuTarget } from "../navigation/parts/TitleMenuEntry";
import { addressOf } from "../navigation/routes/addressOf";
import type { Route } from "../navigation/routes/Route";
import { useTVPreferredFocus } from "../ui/focus/useTVPreferredFocus";
import { measureAnchorThen } from "../ui/overlays/anchor";
import { Tap } from "../ui/press/Tap";
import type { TapNode } from "../ui/press/types";
import { useTheme } from "../ui/theme/appearance";
import type { CardPreview } from "./CardPreview";
import { cardPage } from "./cardPage";
import { useMenuTrigger } from "./menu/useMenuTrigger";
import { cardLook, litFrame } from "./parts/cardLook";
import { useCardAttention } from "./parts/useCardAttention";

type CardPressableProps = {
  onPress: () => void;
  label: string;
  /** "button" for what starts something instead of leading to a page. */
  role?: "link" | "button";
  /** The page behind a link, for a tab of its own. Without it that is the page of what the card stands for. */
  page?: Route;
  /** A function gets the frame of the card's picture, which is lit while hovered or focused. */
  children: ReactNode | ((frame: StyleProp<ViewStyle>) => ReactNode);
  /** What the card stands for. Without it the card has neither a hover preview nor a title menu. */
  preview?: CardPreview;
  menuContext?: TitleMenuTarget["context"];
  /** Draws the accent around a lit card. */
  outline?: boolean;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Its label may tell how much has been watched, which changes until the user comes back. */
const nameOf = ({ title, episode, progress }: CardPreview) =>
  [title.id, episode?.id ?? progress?.episodeId].filter(Boolean).join(" ");

/** What every card is built on. */
export const CardPressable = ({
  onPress,
  label,
  role = "link",
  children,
  preview,
  page = preview && cardPage(preview),
  menuContext,
  outline = true,
  preferFocus = false,
  style,
  testID,
}: CardPressableProps) => {
  const { accent } = useTheme();
  const card = useRef<TapNode>(null);
  useTVPreferredFocus(card, preferFocus);

  const { row, endPreview, handlers } = useCardAttention(card, preview, { onOpen: onPress, menuContext });
  const menuHandlers = useMenuTrigger(
    preview && {
      title: preview.title,
      episode: preview.episode,
      progress: preview.progress,
      context: menuContext,
    },
    (answer) => {
      endPreview();
      measureAnchorThen(card.current, answer);
    },
    { card, row },
  );

  return (
    <Tap
      name={preview && nameOf(preview)}
      {...handlers}
      {...menuHandlers}
      ref={card}
      role={role}
      accessibilityLabel={label}
      testID={testID}
      href={role === "link" && page ? addressOf(page) : undefined}
      onPress={() => {
        endPreview();
        onPress();
      }}
      style={(state) => [style, cardLook(state, accent, outline)]}
    >
      {typeof children === "function" ? (state) => children(litFrame(state, accent)) : children}
    </Tap>
  );
};
