export { useLayerFocus as usePanelFocus } from "./useLayerFocus";
