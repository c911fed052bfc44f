/** Which device the preview stands for: `?device=phone`, `tablet` or `tv`; on its own it goes by the window. */
type DeviceKind = "phone" | "tablet" | "tv";

const asked = new URLSearchParams(globalThis.location?.search ?? "").get("device");

export const deviceKind: DeviceKind =
  asked === "phone" || asked === "tablet" || asked === "tv" ? asked : globalThis.innerWidth < 720 ? "phone" : "tablet";
