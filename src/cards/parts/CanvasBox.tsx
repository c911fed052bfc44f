import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { View } from "react-native";
import { onCanvas } from "../../navigation/onCanvas";
import { useLayout } from "../../ui/metrics/useLayout";

const heightOf = (node: unknown) => (node as { offsetHeight?: number } | null)?.offsetHeight;

const Enlarged = ({ unit, children }: { unit: number; children: ReactNode }) => {
  const content = useRef<View>(null);
  const [height, setHeight] = useState<number>();
  // A page knows it before it paints, a native device soon after.
  useLayoutEffect(() => setHeight((now) => heightOf(content.current) ?? now));
  return (
    <View style={{ height: height && height * unit }}>
      <View
        ref={content}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[{ width: `${100 / unit}%` }, onCanvas(unit)]}
      >
        {children}
      </View>
    </View>
  );
};

/** Draws keys and text of the kit, whose sizes are fixed, as large as a television's screen needs them. */
export const CanvasBox = ({ children }: { children: ReactNode }) => {
  const { tvUnit } = useLayout();
  return tvUnit === 1 ? children : <Enlarged unit={tvUnit}>{children}</Enlarged>;
};
