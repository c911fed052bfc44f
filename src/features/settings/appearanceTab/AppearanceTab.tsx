import { LockedByAdmin } from "../LockedByAdmin";
import type { TabProps } from "../TabProps";
import { BannerCard } from "./BannerCard";
import { HomeRowsCard } from "./HomeRowsCard";
import { LayoutCard } from "./LayoutCard";
import { ThemeCard } from "./ThemeCard";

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
