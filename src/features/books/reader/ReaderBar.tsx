import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout, useTvSafeArea } from "../../../ui/metrics/useLayout";

/** From a bar's outer edge to the page. */
export const BAR_ROOM = { top: 70, bottom: 62 };

/** How far the bars stand from the screen's edges. */
export const useBarEdges = () => {
  const { tv, gutter } = useLayout();
  const safeArea = useTvSafeArea();
  const { top, bottom } = useSafeArea();
  const upright = tv ? { top: safeArea.y, bottom: safeArea.y } : { top: 14 + top, bottom: Math.max(18, bottom) };
  return { ...upright, side: gutter };
};

/** A panel that floats over the reader, at its top or its bottom. */
export const ReaderBar = ({ edge, children }: { edge: "top" | "bottom"; children: ReactNode }) => {
  const { side, ...edges } = useBarEdges();
  return (
    <Glass
      alpha={0.72}
      live
      radius={18}
      padding={8}
      style={[styles.bar, { left: side, right: side, [edge]: edges[edge] }]}
    >
      {children}
    </Glass>
  );
};

const styles = StyleSheet.create({
  bar: { position: "absolute", zIndex: 2, flexDirection: "row", alignItems: "center", gap: 12, minHeight: 52 },
});
