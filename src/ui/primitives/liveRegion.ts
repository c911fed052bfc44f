import type { AccessibilityProps } from "react-native";

const ROLES: Partial<Record<string, "polite" | "assertive">> = { status: "polite", alert: "assertive" };

/** How a changed text is read out. Pages know it by the role alone, Android has to be told. */
export const liveRegion = ({ role, "aria-live": live }: AccessibilityProps) =>
  live === "off" ? "none" : (live ?? ROLES[role ?? ""]);
