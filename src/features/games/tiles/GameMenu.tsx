/*
 * Lists a game's actions in a popover at the given anchor, under the game's name. It keeps no
 * state: whoever draws it decides that it is open, and takes it away when onClose is called.
 */
import { StyleSheet } from "react-native";
import { OPENING_PRESS_MS } from "../../../cards/menu/useMenuRun";
import { MenuButton } from "../../../ui/kit/MenuButton";
import type { AnchorRect } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import type { GameAction } from "./gameActions";

type GameMenuProps = {
  name: string;
  actions: readonly GameAction[];
  anchor: AnchorRect;
  /**
   * True when a finger opened the menu. Taps are then ignored for OPENING_PRESS_MS, or letting go
   * could press an entry; otherwise they count at once.
   */
  touch: boolean;
  onClose: () => void;
};

export const GameMenu = ({ name, actions, anchor, touch, onClose }: GameMenuProps) => (
  <Popover
    anchor={anchor}
    width={260}
    maxHeight={320}
    ignoreTapsMs={touch ? OPENING_PRESS_MS : 0}
    onClose={onClose}
    testID="game-menu"
  >
    <Box role="menu" aria-label={`${name} actions`} style={styles.menu}>
      <T size={14} weight="700" lines={1} style={styles.name}>
        {name}
      </T>
      {actions.map(({ key, label, icon, run }, place) => (
        <MenuButton
          key={key}
          icon={icon}
          label={label}
          preferFocus={place === 0}
          testID={`game-menu-${key}`}
          onPress={() => {
            // Closing comes first, so it has been asked for even if the action leads to another
            // page or throws. The first entry is the one that asks for the focus.
            onClose();
            run();
          }}
        />
      ))}
    </Box>
  </Popover>
);

const styles = StyleSheet.create({
  menu: { padding: 12, gap: 8 },
  name: { paddingHorizontal: 4 },
});
