/*
 * Draws one key in the settings' list of tabs. The tab's id gives the label, icon, route and test
 * id, while `open` sets the selected look and that of the tag on the admin tab.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { ListButton } from "./ListButton";
import { type TabId, tabOf } from "./tabs";

type TabKeyProps = {
  id: TabId;
  /** Its content stands beside the list. */
  open: boolean;
  preferFocus: boolean;
  onPress: () => void;
};

/**
 * `lit` follows `open`, so the border and the letters change color together with the key's
 * selected look.
 */
const AdminTag = ({ lit }: { lit: boolean }) => (
  <Box style={[styles.tag, lit && { borderColor: colors.onAccent }]}>
    <T mono size={9} weight="700" color={lit ? colors.onAccent : colors.text}>
      ADMIN
    </T>
  </Box>
);

export const TabKey = ({ id, open, preferFocus, onPress }: TabKeyProps) => {
  // Only the words and the icon are looked up; the route, the test id and the admin check use the
  // id itself.
  const { label, icon } = tabOf(id);
  return (
    <ListButton
      route={{ name: "settings", section: id }}
      label={label}
      icon={icon}
      selected={open}
      aria-current={open || undefined}
      preferFocus={preferFocus}
      testID={`settings-section-${id}`}
      onPress={onPress}
    >
      {id === "admin" && <AdminTag lit={open} />}
    </ListButton>
  );
};

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: "rgba(255,255,255,0.3)",
  },
});
