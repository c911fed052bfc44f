/*
 * Draws the search field with its icon, its result count and a key that clears it. The text
 * belongs to the caller: each change goes out by `onText` and comes back as `text`, while the bar
 * itself only remembers whether it is lit. On a native TV the field sits in a pressable frame, and
 * a press on that frame moves the focus on to the input. Elsewhere the frame is a plain box and
 * the input takes the focus directly.
 */
import { type ReactNode, type RefObject, useRef, useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { useBackToFrame } from "../../../ui/forms/useBackToFrame";
import { Icon } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { enterBehavior, nativeTV } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { litBorder } from "../../../ui/theme/focusLook";
import { glass } from "../../../ui/theme/glass";
import { heardOnly } from "../../../ui/theme/styles";
import { colors, fonts } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { useVisit } from "../../../ui/visit/visitContext";

type SearchBarProps = {
  text: string;
  onText: (text: string) => void;
  /** How many results there are. */
  count?: string;
};

/**
 * Names both the input and the TV frame around it, so either one is announced the same way.
 */
const LABEL = "Search titles and people";

export const SearchBar = ({ text, onText, count }: SearchBarProps) => {
  const { accent } = useTheme();
  const { phone } = useLayout();
  const isReturn = useVisit()?.isReturn;
  const input = useRef<TextInput>(null);
  // Filled only on a native TV, where the frame is a `Tap` that takes this ref. Elsewhere it stays
  // null.
  const opener = useRef<TapNode>(null);
  const back = useBackToFrame(opener);
  const [lit, setLit] = useState(false);
  // Empties the text first, which unmounts the key that was just pressed, and then moves the focus
  // to the input so that it isn't lost with the key.
  const clear = () => {
    onText("");
    input.current?.focus(); // the button goes with the text
  };
  // Shared by the input and the TV frame, so the border is lit whichever of the two has the focus.
  const focus = { onFocus: () => setLit(true), onBlur: () => setLit(false) };
  return (
    <View accessibilityRole="search" style={[styles.bar, { height: phone ? 58 : 68 }, lit && litBorder(accent.color)]}>
      <Opener {...focus} field={opener} onPress={() => input.current?.focus()}>
        <Icon name="search" size={phone ? 20 : 24} color={accent.color} />
        <TextInput
          onFocus={focus.onFocus}
          onBlur={() => {
            // This handler replaces the shared `onBlur` on the input, so it has to put the light
            // out itself before it tells `back` that the input was left.
            focus.onBlur();
            back.left();
          }}
          onSubmitEditing={back.entered}
          ref={input}
          testID="search-input"
          accessibilityLabel={LABEL}
          placeholder="Titles, people, genres"
          placeholderTextColor={colors.faint}
          value={text}
          onChangeText={onText}
          autoFocus={!phone && !nativeTV() && !isReturn}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
          submitBehavior={enterBehavior()}
          style={[styles.input, { fontSize: phone ? 20 : 24 }]}
        />
        <T role="status" mono size={11} weight="700" color={colors.muted} style={phone && heardOnly}>
          {text !== "" && count}
        </T>
      </Opener>
      {text !== "" && <Keycap icon="close" size="sm" accessibilityLabel="Clear search" onPress={clear} />}
    </View>
  );
};

type OpenerProps = {
  field: RefObject<TapNode | null>;
  onPress: () => void;
  onFocus: () => void;
  onBlur: () => void;
  children: ReactNode;
};

/** A native TV's remote stops at the field, and only a press on it opens the keyboard. */
const Opener = ({ children, field, ...tap }: OpenerProps) => {
  // Called before the early return, because hooks must run in the same order on every render.
  // Whether this is a native TV goes in as an argument instead.
  useTVPreferredFocus(field, nativeTV());
  // The press and focus handlers in `tap` are dropped here: the input has focus handlers of its
  // own and needs no press on a frame.
  if (!nativeTV()) return <Box style={styles.field}>{children}</Box>;
  return (
    <Tap {...tap} ref={field} role="button" accessibilityLabel={LABEL} style={styles.field}>
      {children}
    </Tap>
  );
};

const styles = StyleSheet.create({
  bar: {
    ...glass(0.5, 24),
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingRight: 16,
    borderRadius: 18,
    borderWidth: 2,
  },
  field: { flex: 1, height: "100%", flexDirection: "row", alignItems: "center", gap: 14, paddingLeft: 17 },
  input: {
    flex: 1,
    minWidth: 0,
    height: "100%",
    color: colors.text,
    fontFamily: fonts.display,
    fontWeight: "600",
    ...web({ outlineStyle: "none" }),
  },
});
