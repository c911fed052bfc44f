/*
 * Draws the notice held in the cast store as a panel near the top of the window, and has it
 * cleared after the time that the notice itself names. The store has room for one notice, so a
 * newer one takes the place of the older. The row lets touches through, and whatever lies beneath
 * stays usable.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout } from "../../ui/metrics/useLayout";
import { Portal } from "../../ui/overlays/Portal";
import { T } from "../../ui/primitives/T";
import { alphaOverText } from "../../ui/theme/glass";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { closeNotice, useCast } from "./instances";

/** What another device wrote to this one, or what went wrong between them. */
export const CastNotice = () => {
  const notice = useCast((state) => state.notice);
  const { phone } = useLayout();
  const { top } = useSafeArea();
  // A new notice first clears the timer of the one before it, then starts its own. Without that
  // cleanup, the older timer would close the newer notice too early.
  useEffect(() => {
    if (!notice) return;
    const timer = setTimeout(closeNotice, notice.timeoutMs);
    return () => clearTimeout(timer);
  }, [notice]);
  if (!notice) return null;
  return (
    <Portal modal={false}>
      <View pointerEvents="none" style={[styles.row, { top: top + (phone ? 70 : 96) }]}>
        <Glass alpha={alphaOverText(0.75)} live role="status" testID="cast-notice" style={styles.panel}>
          {notice.header !== "" && (
            <T size={15} weight="700">
              {notice.header}
            </T>
          )}
          <T size={14} color={colors.muted}>
            {notice.text}
          </T>
        </Glass>
      </View>
    </Portal>
  );
};

const styles = StyleSheet.create({
  row: { position: "absolute", left: 16, right: 16, alignItems: "center", ...web({ position: "fixed" }) },
  panel: { maxWidth: 480, gap: 4 },
});
