/*
 * Draws the music search field inside a search landmark, with a clear key that is there only while
 * the field holds text. The caller owns the text, so typing and clearing both report through
 * onText and wait for the new prop.
 */
import { useRef } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import { Field } from "../../ui/forms/Field";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";

type MusicSearchFieldProps = { text: string; onText: (text: string) => void };

export const MusicSearchField = ({ text, onText }: MusicSearchFieldProps) => {
  const input = useRef<TextInput>(null);
  // Focus returns to the field in the same press, so the next search can be typed at once.
  const clear = () => {
    onText("");
    input.current?.focus(); // the key goes with the text
  };
  return (
    <View accessibilityRole="search" style={styles.line}>
      <Box style={styles.field}>
        <Field
          label="Search songs, albums, artists and playlists"
          labelHidden
          icon="search"
          placeholder="Songs, albums, artists, playlists"
          inputRef={input}
          value={text}
          onChangeText={onText}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
        />
      </Box>
      {text !== "" && <Keycap icon="close" size="sm" accessibilityLabel="Clear search" onPress={clear} />}
    </View>
  );
};

/**
 * The field fills the line up to 720 and shrinks to leave room for the clear key.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 12 },
  field: { flexGrow: 1, flexShrink: 1, maxWidth: 720 },
});
