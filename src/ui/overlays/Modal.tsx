/*
 * Draws a titled panel over a backdrop, through a portal and on a stage of its own. It keeps no
 * open state: the backdrop, the close key and the closing hook are all handed the same `onClose`,
 * and the owner then has to stop drawing it. The header keeps its place while the children scroll
 * below it.
 */
import type { ReactNode } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { Keycap } from "../kit/Keycap";
import { nativeTV } from "../metrics/platform";
import { useSafeArea } from "../metrics/safeArea";
import { useLayout } from "../metrics/useLayout";
import { useWindowSize } from "../metrics/useWindowSize";
import { popIn } from "../motion/popIn";
import { Heading } from "../primitives/Heading";
import { T } from "../primitives/T";
import { Scroller } from "../scroll/Scroller";
import { alphaOverText, glass, liveBackdrop } from "../theme/glass";
import { colors, radii } from "../theme/tokens";
import { web } from "../theme/web";
import { Backdrop } from "./Backdrop";
import { useCloseLayer } from "./closing";
import { LayerPanel } from "./LayerPanel";
import { modalSize } from "./modalSize";
import { Portal } from "./Portal";
import { WindowStage } from "./WindowStage";

type ModalProps = {
  title: string;
  subtitle?: string;
  onClose: () => void;
  /**
   * 480 if left out. It goes to `modalSize` along with the window's size, so it is a wish and not
   * the final word.
   */
  width?: number;
  testID?: string;
  children?: ReactNode;
};

const Dialog = ({ title, subtitle, onClose, width = 480, testID, children }: ModalProps) => {
  const { phone } = useLayout();
  const size = modalSize(useWindowSize(), phone, { width, top: useSafeArea().top });
  useCloseLayer(onClose);

  // 1100 lies above the 1000 of popovers. The backdrop comes before the panel so that it lies
  // beneath it, and it keeps its default of ignoring presses for the first 400 ms; the close key
  // has no such wait.
  return (
    <WindowStage zIndex={1100}>
      <KeyboardAvoidingView behavior="padding" style={[styles.layer, phone && styles.atBottom]}>
        <Backdrop label="Close" onPress={onClose} style={styles.backdrop} />
        <LayerPanel
          role="dialog"
          aria-modal
          accessibilityLabel={title}
          testID={testID}
          style={[styles.panel, phone && styles.sheet, size, popsIn]}
        >
          <View style={styles.header}>
            <View style={styles.titles}>
              <Heading size={19} shadow={false} lines={1}>
                {title}
              </Heading>
              {subtitle && (
                <T mono size={10} color={colors.muted} lines={1}>
                  {subtitle}
                </T>
              )}
            </View>
            {/* A native TV's focus stays on the page below unless something here asks for it. */}
            <Keycap icon="close" size="sm" accessibilityLabel="Close" onPress={onClose} preferFocus={nativeTV()} />
          </View>
          <Scroller style={styles.scroll} contentContainerStyle={[styles.content, phone && styles.sheetContent]}>
            {children}
          </Scroller>
        </LayerPanel>
      </KeyboardAvoidingView>
    </WindowStage>
  );
};

/** The app's dialog: a sheet from the bottom on phones, a panel elsewhere. It is open for as long as it is drawn. */
export const Modal = (props: ModalProps) => (
  <Portal>
    <Dialog {...props} />
  </Portal>
);

/**
 * Made once, so each redraw hands over the same style. It may stand below `Dialog`, which reads it
 * only when drawn.
 */
const popsIn = popIn();

/**
 * Phone variants follow their base in the style lists and so win: `atBottom` replaces the
 * centring, and `sheetContent` raises the bottom padding from 20 to 36. `scroll` may shrink but
 * not grow, so a short dialog stays short and a long one scrolls.
 */
const styles = StyleSheet.create({
  layer: { width: "100%", height: "100%", alignItems: "center", justifyContent: "center" },
  atBottom: { justifyContent: "flex-end" },
  backdrop: { backgroundColor: "rgba(6,8,12,0.6)", ...liveBackdrop("blur(8px)") },
  panel: {
    borderRadius: radii.xxl,
    overflow: "hidden",
    ...glass(alphaOverText(0.85), 30, { shadow: "0 30px 80px rgba(0,0,0,0.6)" }),
    ...web({ outlineStyle: "none" }),
  },
  sheet: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  header: { flexDirection: "row", alignItems: "center", gap: 12, padding: 20, paddingBottom: 8 },
  titles: { flexGrow: 1, flexShrink: 1, gap: 4 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  // The first control's focus outline lies above it.
  content: { paddingHorizontal: 20, paddingTop: 6, paddingBottom: 20 },
  sheetContent: { paddingBottom: 36 },
});
