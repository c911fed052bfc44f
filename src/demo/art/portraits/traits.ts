/**
 * Describes what a portrait needs to know of a person, and holds the skin tones to choose from. A
 * tone has a colour for the lit side, one for the shadow and one for the lips.
 */
type Skin = { light: string; shade: string; lips: string };

export type Hair = "long" | "waves" | "bob" | "crop" | "curls" | "round" | "bun" | "swept" | "scarf" | "bare";
export type Clothes = "collar" | "roll" | "crew" | "coat" | "suit";

export type Traits = {
  skin: Skin;
  hair: Hair;
  /**
   * Also colours the beard, and the headscarf when `hair` is "scarf".
   */
  hairColor: string;
  clothes: Clothes;
  cloth: string;
  /** The wall behind, lit from the left. */
  wall: readonly [light: string, dark: string];
  beard?: "short" | "full";
  glasses?: true;
  earrings?: true;
  /** Turned to the other side. */
  mirrored?: true;
};

/**
 * `satisfies` checks each tone but keeps the names, so a misspelt one fails to compile. Strangers
 * pick by position, so the order matters too.
 */
export const SKINS = {
  fair: { light: "#f4cfb4", shade: "#c98f78", lips: "#b5574f" },
  rosy: { light: "#f2c3a2", shade: "#bf7f63", lips: "#ad5347" },
  olive: { light: "#e0ad80", shade: "#a86f4c", lips: "#9c4a3f" },
  tan: { light: "#cf9464", shade: "#8f5a3a", lips: "#8a4036" },
  brown: { light: "#a86c44", shade: "#6b3f28", lips: "#7a352f" },
  deep: { light: "#7d4c31", shade: "#472818", lips: "#5e2a24" },
} as const satisfies Record<string, Skin>;
