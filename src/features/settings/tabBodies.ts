import type { ComponentType } from "react";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import { AboutTab } from "./aboutTab/AboutTab";
import { LicensesSection } from "./aboutTab/LicensesSection";
import { AccountTab } from "./accountTab/AccountTab";
import { AppearanceTab } from "./appearanceTab/AppearanceTab";
import { PlaybackTab } from "./playbackTab/PlaybackTab";
import { PrivacyTab } from "./privacyTab/PrivacyTab";
import { RatingsTab } from "./ratingsTab/RatingsTab";
import type { TabProps } from "./TabProps";
import type { PageId, TabId } from "./tabs";
import { WhatsNewSection } from "./whatsNew/WhatsNewSection";

/** What is drawn for a tab, or for a page in its place. Those of other features come through the app. */
export const tabBodies = ({
  MemberTvSettings,
  AdminSettings,
}: FeatureParts): Record<TabId | PageId, ComponentType<TabProps> | undefined> => ({
  account: AccountTab,
  playback: PlaybackTab,
  "live-tv": MemberTvSettings,
  appearance: AppearanceTab,
  ratings: RatingsTab,
  privacy: PrivacyTab,
  about: AboutTab,
  admin: AdminSettings,
  licenses: LicensesSection,
  "whats-new": WhatsNewSection,
});
