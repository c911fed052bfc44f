/*
 * Stacks the appearance cards in one tab and passes the same `settings` and `save` to each. The
 * tab holds no state: a control reads its value from `settings` and reports a change through
 * `save`. Only the banner card sits inside `LockedByAdmin`, under the "mediaBar" lock, so the
 * other cards are not subject to that lock here.
 */
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { LockedByAdmin } from "../LockedByAdmin";
import type { TabProps } from "../TabProps";
import { HomeRowsCard } from "./HomeRowsCard";
import { LayoutCard } from "./LayoutCard";
import { ThemeCard } from "./ThemeCard";

/**
 * Each toggle hands `save` just the field it changes, so one switch doesn't write back a stale
 * value of the other.
 */
const BannerCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => (
  <Card title="Banner" eyebrow="HOME PAGE FEATURED TITLES">
    <KeyRow gap={12}>
      <ToggleRow
        label="Rotate featured titles"
        help="Moves to the next title every 9 seconds"
        value={settings.heroAutoplay}
        onChange={(heroAutoplay) => save({ heroAutoplay })}
      />
      <ToggleRow
        label="Play trailers in the background"
        help="Muted, only on Wi-Fi"
        value={settings.heroTrailers}
        onChange={(heroTrailers) => save({ heroTrailers })}
      />
    </KeyRow>
  </Card>
);

/** The look of the app, and what home is made of. */
export const AppearanceTab = ({ settings, save }: TabProps) => (
  <>
    <ThemeCard settings={settings} save={save} />
    <LayoutCard settings={settings} save={save} />
    <HomeRowsCard settings={settings} save={save} />
    <LockedByAdmin lock="mediaBar">
      <BannerCard settings={settings} save={save} />
    </LockedByAdmin>
  </>
);
