import type { ComponentType } from "react";
import type { FeatureParts } from "../navigation/parts/FeatureParts";
import { AppearanceTab } from "./appearanceTab/AppearanceTab";
import { PlaybackTab } from "./playbackTab/PlaybackTab";
import type { TabProps } from "./TabProps";
import type { PageId, TabId } from "./tabs";

/** What is drawn for a tab, or for a page in its place. Those of other features come through the app. */
export const tabBodies = ({
  MemberTvSettings,
  AdminSettings,
}: FeatureParts): { [Name in TabId | PageId]?: ComponentType<TabProps> } => ({
  playback: PlaybackTab,
  "live-tv": MemberTvSettings,
  appearance: AppearanceTab,
  admin: AdminSettings,
});
