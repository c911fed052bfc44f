/*
 * Holds the notices that lie over a book's page, and the sentences for them. `Opening` leaves the
 * page visible beneath it, while `NotOpened` covers it and offers the way back. The keys of
 * `NOT_OPENED` double as the phases in which the EPUB reader shows that cover.
 */
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Led } from "../../../ui/kit/Led";
import { Pulse } from "../../../ui/motion/Pulse";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { fill } from "../../../ui/theme/fill";
import { colors } from "../../../ui/theme/tokens";

/**
 * The reader screen puts a second sentence with the reason behind this one, so it has to remain a
 * whole sentence with its full stop.
 */
export const BOOK_FAILED = "This book couldn't be opened here.";

/** Why a book doesn't open, by what has become of its page. */
export const NOT_OPENED = {
  failed: BOOK_FAILED,
  slow: "This book is taking too long to open. Try again later.",
  sealed: "This book is copy-protected, and can't be read here.",
};

/** Lies over a page that is on its way, and lets touches through to it. */
export const Opening = () => (
  <Box style={[fill, styles.middle]} pointerEvents="none" role="status">
    <Glass radius={16} padding={16} alpha={0.7} style={styles.line}>
      <Pulse ms={1000}>
        <Led on size={8} />
      </Pulse>
      <T mono size={12} weight="700">
        OPENING THE BOOK
      </T>
    </Glass>
  </Box>
);

/**
 * `preferFocus` is for callers where no other key should have the focus, as on a TV.
 */
type NotOpenedProps = { message: string; onBack: () => void; preferFocus?: boolean };

/** Lies over a page that shows nothing. */
export const NotOpened = ({ message, onBack, preferFocus }: NotOpenedProps) => (
  <Box style={[fill, styles.middle, styles.cover]} role="alert">
    <Glass padding={26} style={styles.panel}>
      <T size={17} style={styles.message}>
        {message}
      </T>
      <Keycap icon="chevronLeft" label="Back" preferFocus={preferFocus} onPress={onBack} />
    </Glass>
  </Box>
);

/**
 * `cover` is what sets the two notices apart: it paints the app's background over the page, where
 * `middle` alone only centres the panel.
 */
const styles = StyleSheet.create({
  middle: { alignItems: "center", justifyContent: "center", padding: 20 },
  cover: { backgroundColor: colors.bg },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  panel: { alignItems: "center", gap: 18, maxWidth: 460 },
  message: { textAlign: "center" },
});
