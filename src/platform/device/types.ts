export type ThisDevice = {
  /** Begins the id of every installation of this kind. */
  idPrefix: "web-" | "native-";
  /** What the server shows in its list of devices. */
  name: string;
};

/** In layout pixels. */
export type Screen = { width?: number; height?: number; pixelRatio?: number };

/** This device as its user knows it. */
export type NamedDevice = { name: string; platform: "tv" | "android" | "ios" | "web" };
