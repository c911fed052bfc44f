/** When subtitles are shown, as settings offer it. */
export const subtitleModes = [
  { value: "off", label: "Off" },
  { value: "foreign", label: "Foreign audio" },
  { value: "always", label: "Always" },
] as const;
