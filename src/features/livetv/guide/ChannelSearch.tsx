/*
 * A search field at most 560 wide that keeps no text itself and hands each change to the caller.
 */
import { StyleSheet } from "react-native";
import { SearchField } from "../../../ui/forms/SearchField";
import { Box } from "../../../ui/primitives/Box";

type ChannelSearchProps = { text: string; total: number; onText(text: string): void };

/**
 * The total is written as the locale does, so 1234 reads "1,234" in American English.
 */
export const ChannelSearch = ({ text, total, onText }: ChannelSearchProps) => (
  <Box style={styles.bar}>
    <SearchField
      label="Find a channel"
      clearLabel="Clear channel search"
      placeholder={`Find a channel (${total.toLocaleString()} channels)`}
      testID="channel-search"
      text={text}
      onText={onText}
    />
  </Box>
);

const styles = StyleSheet.create({ bar: { maxWidth: 560 } });
