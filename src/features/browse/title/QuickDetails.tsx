/*
 * Shows a title in a dialog over the screen behind it. The window, the device and the kind of
 * title decide the panel's size, and that size decides whether a poster fits. The ways to close
 * share one function, which goes back to the background screen.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { RouteOf } from "../../../navigation/routes/Route";
import { useTabName } from "../../../navigation/useTabName";
import { Keycap } from "../../../ui/kit/Keycap";
import { Message } from "../../../ui/kit/Message";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useWindowSize } from "../../../ui/metrics/useWindowSize";
import { popIn } from "../../../ui/motion/popIn";
import { Backdrop } from "../../../ui/overlays/Backdrop";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { LayerPanel } from "../../../ui/overlays/LayerPanel";
import { WindowStage } from "../../../ui/overlays/WindowStage";
import { Box } from "../../../ui/primitives/Box";
import { glass, liveBackdrop } from "../../../ui/theme/glass";
import { web } from "../../../ui/theme/web";
import { goneTexts } from "../goneTexts";
import { QuickContent } from "./quick/QuickContent";
import { hasPosterRoom, quickSize } from "./quick/quickSize";
import { useTitleOfPage } from "./useTitleOfPage";

type QuickDetailsProps = Omit<RouteOf<"quick">, "name">;

/** A title over the screen that the user was on, to play it without leaving there. */
export const QuickDetails = ({ id }: QuickDetailsProps) => {
  // The background is the route that lies under the dialog, and closing passes it to back() as the
  // place to return to.
  const { back, background } = useRouter();
  const { phone } = useLayout();
  // quickSize needs the window's measures and its insets together, so they are joined into one
  // object, which hides the global window in this function.
  const window = { ...useWindowSize(), insets: useSafeArea() };
  const { title, isGone } = useTitleOfPage(id);
  useTabName(title?.name);
  // The kind is undefined until the title is loaded, so a size is worked out without it first and
  // again once it is known.
  const size = quickSize(window, phone, title?.kind);
  // Used by the backdrop, the layer's own closing, the key in the gone message and the content, so
  // they all lead to the same place.
  const close = () => back(background);
  useCloseLayer(close);

  // The size comes last in the panel's styles and so wins over the ones before it. Until the title
  // has a name, the dialog is announced as "Details".
  return (
    <WindowStage>
      <Backdrop label="Close details" onPress={close} style={styles.backdrop} />
      <LayerPanel
        role="dialog"
        aria-modal
        accessibilityLabel={title?.name ?? "Details"}
        style={[glass(phone ? 0.92 : 0.5, 30, { live: true }), styles.panel, popsIn, size]}
      >
        {isGone ? (
          <Box style={styles.gone}>
            <Message {...goneTexts("title")}>
              <Keycap label="Close" variant="primary" preferFocus onPress={close} />
            </Message>
          </Box>
        ) : (
          <QuickContent title={title} hasPoster={hasPosterRoom(size)} onClose={close} />
        )}
      </LayerPanel>
    </WindowStage>
  );
};

/**
 * Made once when the module loads, not in each render. It may stand below the component because it
 * is first read when that renders.
 */
const popsIn = popIn();

/**
 * Hidden overflow cuts the content off at the panel's edges.
 */
const styles = StyleSheet.create({
  gone: { flexGrow: 1, justifyContent: "center", padding: 24 },
  backdrop: { backgroundColor: "rgba(6,8,12,0.6)", ...liveBackdrop("blur(10px)") },
  panel: {
    overflow: "hidden",
    ...web({ outlineStyle: "none", boxShadow: "0 30px 80px rgba(0,0,0,0.6)" }),
  },
});
