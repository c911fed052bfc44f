/*
 * Collects digits in a dialog, hands them to `onPin` when the fourth arrives and empties itself
 * for another try. Drawn keycaps and the keys heard through `useDigitKeys` share the same two
 * functions, `type` and `deleteLast`, so the same rules hold for both. Whether a PIN was right
 * isn't known here: the parent answers through `note`, `busy` and `waitUntil`, and the last is
 * turned into the milliseconds that still block typing.
 */
import { type ReactNode, useState } from "react";
import { StyleSheet } from "react-native";
import { Keycap } from "../kit/Keycap";
import { useLayout } from "../metrics/useLayout";
import { Modal } from "../overlays/Modal";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { colors } from "../theme/tokens";
import { waitText } from "./pinText";
import { useDigitKeys } from "./useDigitKeys";
import { useTimeLeft } from "./useTimeLeft";

type PinPadProps = {
  title: string;
  /** What is wrong, as far as it isn't a wait. */
  note?: string;
  /** Until when no PIN is taken, in milliseconds since the epoch. */
  waitUntil?: number | null;
  /** A PIN is being checked. */
  busy?: boolean;
  onPin: (pin: string) => void;
  onClose: () => void;
  children?: ReactNode;
};

/**
 * Sets both how many dots are drawn and when `type` reports a PIN.
 */
const LENGTH = 4;

/** Where the digits stand, and how large. The button that deletes follows the last. */
const UPRIGHT = { rows: ["123", "456", "789", " 0"], size: "xl", keyWidth: 72, gap: 14 } as const;
/** On a phone held sideways, all of them are to be seen at once, too. */
const LOW = { rows: ["12345 ", "67890"], size: "md", keyWidth: 48, gap: 8 } as const;

/** Asks for a PIN in a dialog. */
export const PinPad = ({ title, note, waitUntil = null, busy = false, onPin, onClose, children }: PinPadProps) => {
  const [typed, setTyped] = useState("");
  const wait = useTimeLeft(waitUntil);
  const { rows, size, keyWidth, gap } = useLayout().low ? LOW : UPRIGHT;

  const type = (digit: string) => {
    // The keycaps are disabled during a wait but not while `busy`, and other keys don't go through
    // them at all, so the check has to stand here.
    if (busy || wait > 0) return;
    const pin = typed + digit;
    // With "123" typed, a "4" makes "1234": the pad is emptied and `onPin` gets the local `pin`,
    // as the state never holds all four digits.
    setTyped(pin.length === LENGTH ? "" : pin);
    if (pin.length === LENGTH) onPin(pin);
  };
  // On an empty pad the slice is empty too, so nothing happens.
  const deleteLast = () => setTyped(typed.slice(0, -1));
  useDigitKeys(type, deleteLast);

  // A space in a row becomes an empty box of a key's width. In `UPRIGHT` it puts the 0 below the 8
  // and the delete key below the 9; in `LOW` it fills the place above the delete key. The digit is
  // also the React key, so a row can hold no more than one space.
  const digitKey = (digit: string) =>
    digit === " " ? (
      <Box key={digit} style={{ width: keyWidth }} />
    ) : (
      <Keycap
        key={digit}
        size={size}
        width={keyWidth}
        label={digit}
        disabled={wait > 0}
        preferFocus={digit === "1"}
        onPress={() => type(digit)}
      />
    );

  // A running wait takes the place of the note. Without either, the line holds a space. The delete
  // key is drawn after the row that ends in "0", so a new arrangement needs exactly one such row.
  return (
    <Modal title={title} width={380} onClose={onClose} testID="pin-pad">
      <Box style={[styles.pad, { gap }]}>
        <Dots filled={typed.length} />
        <T role="alert" size={14} color={colors.dangerText} style={styles.message}>
          {wait > 0 ? <Wait ms={wait} /> : note || " "}
        </T>
        {rows.map((digits) => (
          <Box key={digits} style={[styles.row, { gap }]}>
            {[...digits].map(digitKey)}
            {digits.endsWith("0") && (
              <Keycap
                variant="quiet"
                size={size}
                width={keyWidth}
                square={false}
                icon="chevronLeft"
                accessibilityLabel="Delete"
                onPress={deleteLast}
              />
            )}
          </Box>
        ))}
        {children}
      </Box>
    </Modal>
  );
};

/**
 * The dots show how many digits are typed, never which. The label says the same in words, since
 * the colour of a dot can't be read out.
 */
const Dots = ({ filled }: { filled: number }) => {
  const { accent } = useTheme();
  return (
    <Box role="img" aria-label={`${filled} of ${LENGTH} digits entered`} style={styles.dots}>
      {Array.from({ length: LENGTH }, (_, at) => (
        <Box
          key={at}
          style={[styles.dot, at < filled && { backgroundColor: accent.color, borderColor: accent.color }]}
        />
      ))}
    </Box>
  );
};

/** Read out once, and not again with every second. */
const Wait = ({ ms }: { ms: number }) => (
  <>
    Too many wrong tries. <T aria-live="off" size={14} color={colors.dangerText}>{`Try again in ${waitText(ms)}.`}</T>
  </>
);

/**
 * The message keeps a height of at least 20, so that the keys below it don't jump when a short
 * text comes or goes.
 */
const styles = StyleSheet.create({
  pad: { alignItems: "center" },
  dots: { flexDirection: "row", gap: 16, paddingTop: 8 },
  dot: { width: 16, height: 16, borderRadius: 8, borderWidth: 2, borderColor: colors.lineStrong },
  message: { minHeight: 20, textAlign: "center" },
  row: { flexDirection: "row" },
});
