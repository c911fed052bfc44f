/*
 * Works out for a list of sections how the bar should look at the current width. Layout, session,
 * settings and feature parts are read by hooks, and the measured widths come from the shared store
 * inside a selector. `navDisplay` makes the choice, and the result carries width and gutter along
 * with it.
 */
import { useShallow } from "zustand/react/shallow";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { useSettings } from "../../source/SettingsProvider";
import { useLayout } from "../../ui/metrics/useLayout";
import { useFeatureParts } from "../parts/useFeatureParts";
import type { Section } from "../sections";
import { useUserName } from "../useUserName";
import { estimatedNameWidth, type RightGroup, rightGroupWidths } from "./barWidths";
import { navDisplay } from "./navDisplay";
import { type MeasuredWidths, useMeasuredWidths } from "./useMeasuredWidths";

/** The bar's width and margin, and what fits into it. */
export const useBarDisplay = (sections: readonly Section[]) => {
  const { tv, width, gutter } = useLayout();
  const settings = useSettings();
  const { downloads } = useFeatures();
  const { DownloadIndicator, CastStatusButton } = useFeatureParts();
  const signedIn = useSession() !== null;
  const name = useUserName();
  const shrinks = signedIn && !tv;
  const rightGroup = (measured: MeasuredWidths): RightGroup => {
    // A missing download button counts as 0, and a name not measured yet is estimated: three
    // letters give ceil(3 * 9.5) = 29.
    const group = rightGroupWidths({
      downloads: !tv && DownloadIndicator && downloads ? measured.downloadKey : 0,
      cast: CastStatusButton !== undefined,
      nameWidth: measured.names[name] ?? estimatedNameWidth(name),
    });
    const full = measured.rightGroup ?? group.full;
    // A group that can't shrink saves nothing at any level, and a single key means that there are
    // no gaps to narrow.
    return shrinks ? group : { full, accountSaves: 0, downloadsSaves: 0, keys: 1 };
  };
  const bar = { width, gutter };
  // `tv` overrules the style that the user has set.
  const style = tv ? "icons" : settings?.navStyle;
  const labels = sections.map(({ label }) => label);
  // Most of what is measured leaves the bar as it is.
  const display = useMeasuredWidths(
    useShallow((measured) => navDisplay({ ...bar, style, labels, right: rightGroup(measured), compact: shrinks })),
  );
  return { ...bar, ...display };
};
