/*
 * Draws the search field, with a result count and a key to clear it once there is text. The text
 * belongs to the parent: typing and clearing both go out through onText and come back as a prop.
 * SearchBar itself keeps only whether the input has focus, which lights the border of Frame. Frame
 * is a plain container, except on native televisions, where it is the thing that gets pressed.
 */
import { type ReactNode, useRef, useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { Icon } from "../../ui/icons/Icon";
import { Keycap } from "../../ui/kit/Keycap";
import { nativeTV } from "../../ui/metrics/platform";
import { useLayout } from "../../ui/metrics/useLayout";
import { useTVPreferredFocus } from "../../ui/metrics/useTVPreferredFocus";
import { Tap } from "../../ui/press/Tap";
import type { TapNode } from "../../ui/press/types";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { glass } from "../../ui/theme/glass";
import { colors, fonts } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";

type SearchBarProps = {
  text: string;
  onText: (text: string) => void;
  /** How many results there are, once that is known. */
  total?: number;
};

/**
 * Shared by the input and the television's frame, so both announce the same name.
 */
const LABEL = "Search titles and people";

export const SearchBar = ({ text, onText, total }: SearchBarProps) => {
  const { accent } = useTheme();
  const { phone } = useLayout();
  // Lets a press on the frame hand the focus to the input inside it.
  const input = useRef<TextInput>(null);
  // Follows the input's own focus and blur, not whether there is text.
  const [typing, setTyping] = useState(false);
  return (
    <Frame lit={typing} onPress={() => input.current?.focus()}>
      <Icon name="search" size={phone ? 20 : 24} color={accent.color} />
      <TextInput
        ref={input}
        testID="search-input"
        accessibilityLabel={LABEL}
        placeholder="Titles, people, genres"
        placeholderTextColor={colors.faint}
        value={text}
        onChangeText={onText}
        onFocus={() => setTyping(true)}
        onBlur={() => setTyping(false)}
        autoFocus={!phone && !nativeTV()}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        style={[styles.input, { fontSize: phone ? 20 : 24 }]}
      />
      {text !== "" && (
        <>
          {!phone && total !== undefined && (
            <T mono size={11} weight="700" color={colors.muted}>
              {`${total} ${total === 1 ? "RESULT" : "RESULTS"}`}
            </T>
          )}
          <Keycap icon="close" size="sm" accessibilityLabel="Clear search" onPress={() => onText("")} />
        </>
      )}
    </Frame>
  );
};

/**
 * onPress has an effect on native televisions only; elsewhere the input takes presses directly.
 */
type FrameProps = { lit: boolean; onPress: () => void; children: ReactNode };

/** A native TV's remote stops at the frame, and only a press on it opens the keyboard. */
const Frame = ({ lit, onPress, children }: FrameProps) => {
  const { accent } = useTheme();
  const { phone } = useLayout();
  const frame = useRef<TapNode>(null);
  // Has to run before the early return below, since hooks need the same order on every render. Off
  // native televisions the ref stays empty, as no Tap is drawn.
  useTVPreferredFocus(frame, nativeTV());
  // The accent comes last, so that it wins over a border colour set by the bar.
  const look = [styles.bar, { height: phone ? 58 : 68 }, lit && { borderColor: accent.color }];
  if (!nativeTV()) {
    return (
      <View accessibilityRole="search" style={look}>
        {children}
      </View>
    );
  }
  // Two states can light this frame: the remote resting on it also thickens the border to 2, while
  // typing in the input only colours it.
  return (
    <Tap
      ref={frame}
      role="button"
      accessibilityLabel={LABEL}
      onPress={onPress}
      style={({ focused }) => [look, focused && { borderWidth: 2, borderColor: accent.color }]}
    >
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
    paddingHorizontal: 18,
    borderRadius: 18,
  },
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
