import type { Settings } from "../../source/contract/settings";

/** What each tab of the settings is given. */
export type TabProps = {
  settings: Settings;
  /** Takes only what changes; a failure is told by the app. */
  save: (changes: Partial<Settings>) => void;
  onSignOut: () => void;
};
