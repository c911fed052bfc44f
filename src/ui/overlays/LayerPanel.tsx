import { useImperativeHandle, useRef } from "react";
import type { View } from "react-native";
import { FocusScope } from "../focus/FocusScope";
import { FocusTrap } from "../focus/FocusTrap";
import type { FocusTrapProps } from "../focus/focusTrapProps";
import { useLayerFocus } from "./useLayerFocus";

type LayerPanelProps = Omit<FocusTrapProps, "ways">;

const Panel = ({ ref, ...view }: LayerPanelProps) => {
  const panel = useRef<View>(null);
  useImperativeHandle(ref, () => panel.current as View);
  useLayerFocus(panel);
  return <FocusTrap tabIndex={-1} {...view} ref={panel} />;
};

/** The panel of a layer above the page. It has the focus for as long as it is open, and then gives it back. */
export const LayerPanel = (panel: LayerPanelProps) => (
  <FocusScope>
    <Panel {...panel} />
  </FocusScope>
);
