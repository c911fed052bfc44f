/*
 * Shows a title in a dialog, with its name, a Play key and a Close key. The panel and Close are
 * there from the first render, so the dialog can hold focus and be left before the title has
 * loaded. Once it has, the heading and Play join them.
 */
import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { playComing, playLabel, playRoute } from "../../cards/titleRules";
import type { RouteOf } from "../../navigation/Route";
import { useRouter } from "../../navigation/Router";
import { useQuery } from "../../source/query/useQuery";
import { Keycap } from "../../ui/kit/Keycap";
import { useCloseLayer } from "../../ui/overlays/closing";
import { FocusTrap } from "../../ui/overlays/FocusTrap";
import { layerStyles } from "../../ui/overlays/layerStyles";
import { useLayerFocus } from "../../ui/overlays/useLayerFocus";
import { Heading } from "../../ui/primitives/Heading";
import { glass } from "../../ui/theme/glass";
import { titleQuery } from "./titleQuery";

export type QuickDetailsProps = Omit<RouteOf<"quick">, "name">;

/** A title over the screen that the user was on. */
export const QuickDetails = ({ id }: QuickDetailsProps) => {
  // background is the router's record of the screen beneath, and closing returns there.
  const { navigate, back, background } = useRouter();
  const { data: title } = useQuery(titleQuery(id));
  // Shared by FocusTrap and useLayerFocus. Its tabIndex of -1 lets code focus the panel without
  // making it a stop for the Tab key.
  const panel = useRef<View>(null);
  // One function for the Close key and for useCloseLayer, so both ways out end at the same place.
  const close = () => back(background);
  useCloseLayer(close);
  useLayerFocus(panel);
  return (
    <View style={[layerStyles.window, styles.layer]}>
      <FocusTrap
        ref={panel}
        role="dialog"
        accessibilityLabel={title?.name ?? "Details"}
        tabIndex={-1}
        style={styles.panel}
      >
        <Keycap icon="close" accessibilityLabel="Close" onPress={close} />
        {title && (
          <>
            <Heading>{title.name}</Heading>
            <Keycap
              variant="primary"
              icon="play"
              label={playLabel(title)}
              disabled={playComing(title)}
              onPress={() => navigate(playRoute(title))}
            />
          </>
        )}
      </FocusTrap>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { zIndex: 100, alignItems: "center", justifyContent: "center" },
  panel: { ...glass(0.9, 30), borderRadius: 30, padding: 24, gap: 16 },
});
