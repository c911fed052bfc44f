/** What a scene changes; scenes can be combined, and the later name wins. */
export type Scene = {
  plugin: "current" | "old" | "none";
  library: "demo" | "empty" | "large";
  /** How long the server thinks before each answer. */
  delayMs: number;
};

const SCENES = {
  plugin: { plugin: "current" },
  plain: { plugin: "none" },
  "old-plugin": { plugin: "old" },
  empty: { library: "empty" },
  large: { library: "large" },
  slow: { delayMs: 1500 },
} satisfies Record<string, Partial<Scene>>;

export type SceneName = keyof typeof SCENES;

const sceneNames = Object.keys(SCENES) as SceneName[];

const isSceneName = (name: string): name is SceneName => Object.hasOwn(SCENES, name);

export const composeScene = (names: readonly string[]): Scene => {
  const unknown = names.find((name) => !isSceneName(name));
  if (unknown) throw new Error(`There is no scene "${unknown}", only ${sceneNames.join(", ")}.`);
  const usual: Scene = { plugin: "current", library: "demo", delayMs: 0 };
  return Object.assign(usual, ...names.map((name) => SCENES[name as SceneName]));
};
