/*
 * Offers no installation: each answer is false, and listeners are never called.
 */
import type { InstallPrompt } from "./types";

export const installPrompt: InstallPrompt = {
  canInstall: () => false,
  onInstallChange: () => () => {},
  promptInstall: async () => false,
  runningInstalled: () => false,
};
