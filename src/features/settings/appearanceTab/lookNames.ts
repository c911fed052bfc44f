/** The looks to choose from. Their values are those of the theme presets. */
export const THEME_CHOICES = [
  { id: "glass-keycap", name: "Glass Keycap", note: "Frosted glass, chunky 3D keys" },
  { id: "midnight", name: "Midnight", note: "Near-black, matte, flat keys" },
  { id: "pure-glass", name: "Pure Glass", note: "Clear glass, heavy blur, soft keys" },
  { id: "neon-arcade", name: "Neon Arcade", note: "Violet-black, glowing edges" },
  { id: "living-room", name: "Living Room", note: "Warm lamp light, brown glass" },
  { id: "projection-booth", name: "Projection Booth", note: "Black and deep red, cinema dark" },
  { id: "deep-sea", name: "Deep Sea", note: "Teal glass, clear and deep" },
  { id: "custom", name: "Custom", note: "Build your own" },
] as const;
