/** Installing the web app, where the browser offers it. */
export type InstallPrompt = {
  /** Whether the browser has made an offer that nobody has used yet. */
  canInstall(): boolean;
  onInstallChange(listener: () => void): () => void;
  /** Answers whether the user accepted. */
  promptInstall(): Promise<boolean>;
  runningInstalled(): boolean;
};
