/** Whether this user lets the app count what it is used for. */
export type PrivacyChoice = { usageCounts: "on" | "off" | "unset"; promptCount: number };

export type PrivacyChoiceStore = {
  read(): Promise<PrivacyChoice>;
  write(choice: PrivacyChoice): Promise<void>;
};

export type UsageReport = {
  appVersion: string;
  platform: "tv" | "android" | "ios" | "web";
  events: Record<string, number>;
};

export type UsageOperations = { sendUsage(report: UsageReport): Promise<void> };
