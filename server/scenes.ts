/** What a scene changes; scenes can be combined, and the later name wins. */
export type Scene = {
  plugin: "current" | "old" | "none";
  library: "demo" | "empty" | "large";
  /** Among its titles are some that nobody has tidied up. */
  isUntidy: boolean;
  /** Nobody has set it up yet: there are files, but no libraries. */
  isBare: boolean;
  /** How long the server thinks before each answer. */
  delayMs: number;
};

const SCENES = {
  plugin: { plugin: "current" },
  plain: { plugin: "none" },
  "old-plugin": { plugin: "old" },
  bare: { plugin: "none", isBare: true },
  untidy: { isUntidy: true },
  empty: { library: "empty" },
  large: { library: "large" },
  slow: { delayMs: 1500 },
} satisfies Record<string, Partial<Scene>>;

type SceneName = keyof typeof SCENES;

const isSceneName = (name: string): name is SceneName => Object.hasOwn(SCENES, name);

/** Reads the names of scenes, parted by commas, as in "plain,slow". */
export const composeScene = (names = ""): Scene => {
  const changes = names
    .split(",")
    .filter(Boolean)
    .map((name) => {
      if (!isSceneName(name)) throw new Error(`There is no scene "${name}", only ${Object.keys(SCENES).join(", ")}.`);
      return SCENES[name];
    });
  return Object.assign(
    { plugin: "current", library: "demo", isUntidy: false, isBare: false, delayMs: 0 } satisfies Scene,
    ...changes,
  );
};
