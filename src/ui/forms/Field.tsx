/*
 * Draws a labelled text input inside a frame that lights up, with an optional icon and error text.
 * On a native television the frame is a control of its own: a press on it focuses the input, and
 * `useBackToFrame` is told when text is entered or the input is left. Elsewhere the frame is a
 * plain view. The `typing` state, set by the input's focus and blur, decides in both cases whether
 * frame and icon are lit.
 */
import { type ReactNode, type RefObject, useId, useRef, useState } from "react";
import { StyleSheet, TextInput, type TextInputProps, View } from "react-native";
import { useTVPreferredFocus } from "../focus/useTVPreferredFocus";
import { Icon, type IconName } from "../icons/Icon";
import { enterBehavior, isTizenBuild, isWeb, nativeTV } from "../metrics/platform";
import { TIZEN_KEYBOARD_DONE } from "../metrics/tizen";
import { useLocked } from "../press/locked";
import { Tap } from "../press/Tap";
import type { TapNode } from "../press/types";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { litBorder } from "../theme/focusLook";
import type { Accent } from "../theme/tokens";
import { colors, fonts, radii } from "../theme/tokens";
import { web } from "../theme/web";
import { useBackToFrame } from "./useBackToFrame";

interface FieldProps extends TextInputProps {
  label: string;
  /** Only read out, where the field's name stands beside it. */
  labelHidden?: boolean;
  icon?: IconName;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
  inputRef?: RefObject<TextInput | null>;
  /** Says below the field what is wrong with its text. */
  error?: string;
}

const LEAST_TEXT_HEIGHT = 102;
const MOST_TEXT_HEIGHT = 340;

/** Native fields grow with their text by themselves, and so do those of newer browsers. */
const { CSS } = globalThis as { CSS?: { supports?: (property: string, value: string) => boolean } };
/**
 * Without `CSS.supports` the comparison yields false, and the height is then set from the measured
 * content.
 */
const growsAlone = !isWeb || CSS?.supports?.("field-sizing", "content") === true;

/** A labelled text field. */
export const Field = ({
  label,
  labelHidden = false,
  icon,
  preferFocus = false,
  inputRef,
  error,
  multiline = false,
  submitBehavior = multiline ? "newline" : enterBehavior(),
  style,
  onFocus,
  onBlur,
  onKeyPress,
  onSubmitEditing,
  onContentSizeChange,
  ...rest
}: FieldProps) => {
  const { accent } = useTheme();
  const ownInput = useRef<TextInput>(null);
  // The field needs a ref even if the caller gives none, since a press on the frame focuses the
  // input through it.
  const input = inputRef ?? ownInput;
  const frame = useRef<TapNode>(null);
  const [typing, setTyping] = useState(false);
  const back = useBackToFrame(frame);
  // Used for multiline text that doesn't grow by itself. The limits in the styles hold it: the
  // initial 0 shows as 102, a content height of 200 as 200, and 500 as 340.
  const [textHeight, setTextHeight] = useState(0);
  const errorId = useId();
  const locked = useLocked();
  // A television's remote has to start at the frame, as focusing the input would open the keyboard
  // at once.
  useTVPreferredFocus(nativeTV() ? frame : input, preferFocus);

  const submit: TextInputProps["onSubmitEditing"] = (event) => {
    // With "submit" the input keeps the focus after Enter, so there is no way back to prepare. It
    // is noted before the caller's handler runs, which may change what is on the screen.
    if (submitBehavior !== "submit") back.entered();
    onSubmitEditing?.(event);
  };

  const keyPress: TextInputProps["onKeyPress"] = (event) => {
    const { keyCode, isComposing } = event.nativeEvent as { keyCode?: number; isComposing?: boolean };
    if (isTizenBuild() && keyCode === TIZEN_KEYBOARD_DONE) {
      // The event is still a key press, whatever its cast says: a handler finds no `text` in its
      // `nativeEvent` here. `onKeyPress` below gets the same key as well.
      onSubmitEditing?.(event as unknown as Parameters<NonNullable<typeof onSubmitEditing>>[0]);
    }
    // While an input method offers words, the keys are its own.
    if (!isComposing) onKeyPress?.(event);
  };

  // A function, because the television's frame learns only while `Tap` draws whether it has the
  // focus, and the icon's colour depends on that.
  const content = (lit: boolean) => (
    <>
      {icon && (
        // It lies on the field, so that a press on it reaches the text.
        <View pointerEvents="none" style={styles.icon}>
          <Icon name={icon} size={18} color={lit ? accent.color : colors.muted} />
        </View>
      )}
      <TextInput
        accessibilityLabel={label}
        placeholderTextColor="#6f7888"
        {...rest}
        {...(locked && { editable: false })}
        {...(error && { "aria-invalid": true, "aria-describedby": errorId })}
        ref={input}
        multiline={multiline}
        submitBehavior={submitBehavior}
        onFocus={(event) => {
          setTyping(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setTyping(false);
          // Told at each blur, whether or not text was entered before.
          back.left();
          onBlur?.(event);
        }}
        onKeyPress={keyPress}
        onSubmitEditing={submit}
        onContentSizeChange={(event) => {
          setTextHeight(event.nativeEvent.contentSize.height);
          onContentSizeChange?.(event);
        }}
        style={[
          styles.input,
          multiline ? styles.text : styles.line,
          multiline && !growsAlone && { height: textHeight },
          icon && styles.besideIcon,
          style,
        ]}
      />
    </>
  );

  return (
    <View style={styles.field}>
      {!labelHidden && (
        <T aria-hidden mono size={11} weight="700" color={colors.muted} style={styles.label}>
          {label.toUpperCase()}
        </T>
      )}
      <Frame
        ref={frame}
        label={label}
        multiline={multiline}
        typing={typing}
        accent={accent}
        onPress={() => input.current?.focus()}
      >
        {content}
      </Frame>
      {error && (
        <T role="alert" nativeID={errorId} size={13} color={colors.dangerText}>
          {error}
        </T>
      )}
    </View>
  );
};

type FrameProps = {
  ref: RefObject<TapNode | null>;
  label: string;
  multiline: boolean;
  typing: boolean;
  accent: Accent;
  onPress: () => void;
  children: (lit: boolean) => ReactNode;
};

/** A native TV's remote stops at the frame, and only a press on it opens the keyboard. */
const Frame = ({ ref, label, multiline, typing, accent, onPress, children }: FrameProps) => {
  // Later styles win, so `litBorder` comes after `styles.lit` and can override its border.
  const look = (lit: boolean) => [
    styles.frame,
    multiline ? styles.tall : styles.low,
    lit ? [styles.lit, web({ boxShadow: `0 0 16px ${accent.glow(0.3)}` }), litBorder(accent.color)] : styles.unlit,
  ];
  // Off native televisions the input takes the focus directly, so `typing` alone lights the frame.
  if (!nativeTV()) return <View style={look(typing)}>{children(typing)}</View>;
  return (
    <Tap
      ref={ref}
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ focused }) => look(typing || focused)}
    >
      {({ focused }) => children(typing || focused)}
    </Tap>
  );
};

/**
 * The sizes depend on each other. A low frame's 52 less 2 of border or padding at each side leaves
 * 48, the height of the line and of the icon's box. The text beside an icon starts at 43: 15 to
 * the icon, 18 for its width and 10 between.
 */
const styles = StyleSheet.create({
  field: { gap: 8 },
  label: { letterSpacing: 1 },
  frame: {
    backgroundColor: colors.well,
    borderRadius: radii.md,
    ...web({ transition: "border-color 120ms ease" }),
  },
  low: { height: 52, justifyContent: "center" },
  tall: { minHeight: 120 },
  lit: { borderWidth: 2, borderColor: colors.line },
  unlit: {
    // As wide as a lit border together with it, so that the text stands still.
    borderWidth: 1,
    padding: 1,
    borderColor: colors.line,
    ...web({ boxShadow: "inset 0 2px 6px rgba(0,0,0,0.35)" }),
  },
  icon: { position: "absolute", left: 15, top: 0, height: 48, justifyContent: "center", zIndex: 1 },
  input: {
    paddingHorizontal: 15,
    color: colors.text,
    fontFamily: fonts.display,
    fontSize: 17,
    fontWeight: "600",
    ...web({ outlineStyle: "none" }),
  },
  besideIcon: { paddingLeft: 43 },
  line: { height: 48 },
  text: {
    minHeight: LEAST_TEXT_HEIGHT,
    maxHeight: MOST_TEXT_HEIGHT,
    paddingVertical: 12,
    textAlignVertical: "top",
    ...web({ fieldSizing: "content" }),
  },
});
