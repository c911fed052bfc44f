/*
 * Draws the popover with the actions for a title or one of its episodes. The app's own entries
 * come first, then those that features add, and each press goes through useMenuRun, which tells
 * the menu which entry is armed and which is done. The menu ends through onClose, which also says
 * whether the focus should go back.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { episodeCode } from "../../lib/episodeCode";
import type { TitleMenuEntry, TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import { useRouter } from "../../navigation/Router";
import { useSource } from "../../source/SourceProvider";
import { MenuButton } from "../../ui/kit/MenuButton";
import { useLayout } from "../../ui/metrics/useLayout";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { Popover } from "../../ui/overlays/Popover";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { useRouteChange } from "../parts/useRouteChange";
import { titleMenuEntries } from "./titleMenuEntries";
import { OPENING_PRESS_MS, useMenuRun } from "./useMenuRun";

/** What features add to a title's menu. */
const useFeatureEntries = (target: TitleMenuTarget, anchor: AnchorRect) => {
  // Within this hook the name means the features' list of hooks, not the imported function that
  // builds the app's own entries. An entry hook may return nothing, and is then left out.
  const { titleMenuEntries = [] } = useFeatureParts();
  return (
    titleMenuEntries
      // biome-ignore lint/correctness/useHookAtTopLevel: the list stays the same for as long as the app runs
      .map((useEntry) => useEntry(target, anchor))
      .filter((entry): entry is TitleMenuEntry => !!entry)
  );
};

type TitleMenuProps = {
  target: TitleMenuTarget;
  anchor: AnchorRect;
  touch: boolean;
  /**
   * ContextMenuProvider takes a missing returnFocus as true; false closes the menu without giving
   * the focus back to its opener.
   */
  onClose: (returnFocus?: boolean) => void;
};

const episodeLine = (episode: NonNullable<TitleMenuTarget["episode"]>) =>
  `${episodeCode(episode)} · ${episode.name.toUpperCase()}`;

export const TitleMenu = ({ target, anchor, touch, onClose }: TitleMenuProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const { tv } = useLayout();
  const { title, episode } = target;
  // Built once when the menu is mounted, so the app's own entries don't change while it is open.
  // The provider gives each opening a new key, which mounts the menu anew.
  const [ownEntries] = useState(() => titleMenuEntries(target, { source, navigate }));
  // The order matters, as the first entry of the joined list asks for the focus. Keys have to be
  // unique across both parts, since armed and done are matched by key.
  const entries = [...ownEntries, ...useFeatureEntries(target, anchor)];
  const { armed, done, press } = useMenuRun(touch, onClose);
  // On a change of route the focus is not sent back to the opener.
  useRouteChange(() => onClose(false));

  return (
    <Popover
      anchor={anchor}
      width={320}
      maxHeight={520}
      ignoreTapsMs={touch ? OPENING_PRESS_MS : 0}
      onClose={onClose}
      testID="title-menu"
      style={tv && styles.solid}
    >
      <Box role="menu" aria-label={`${episode?.name ?? title.name} actions`} style={styles.menu}>
        <Box style={styles.head}>
          <T size={14} weight="700" lines={1}>
            {title.name}
          </T>
          {episode && (
            <T mono size={10} color={colors.muted} lines={1}>
              {episodeLine(episode)}
            </T>
          )}
        </Box>
        {entries.map((item, place) => {
          // An armed entry shows its confirm text in place of its label, and a screen reader hears
          // both, as "label: confirm". Once the entry is done, "✓ Done" and the check icon win
          // over that.
          const asks = item.key === armed;
          const isDone = item.key === done;
          return (
            <MenuButton
              key={item.key}
              testID={`menu-${item.key}`}
              icon={isDone ? "check" : item.icon}
              label={isDone ? "✓ Done" : asks ? item.confirm : item.label}
              accessibilityLabel={asks && !isDone ? `${item.label}: ${item.confirm}` : undefined}
              variant={asks && item.danger ? "danger" : "default"}
              preferFocus={place === 0}
              onPress={() => press(item)}
            />
          );
        })}
      </Box>
    </Popover>
  );
};

const styles = StyleSheet.create({
  // Televisions blur nothing behind a panel.
  solid: { backgroundColor: `rgb(${colors.glassFill})` },
  menu: { padding: 12, gap: 8 },
  head: { gap: 3, paddingHorizontal: 4, paddingBottom: 4 },
});
