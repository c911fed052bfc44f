const code = (...modules: string[]) => new RegExp(`/src/(${modules.join("|")})\\.tsx?$`);

/**
 * What asks the server; what draws the first page, with all features' parts of it; what signs people in; and what home
 * leads to, which is fetched once home is drawn. Each lies in one file with all that it imports and that no earlier one has.
 */
const CHUNKS = [
  { name: "start", test: code("app/main") },
  // Home's later parts share the last two with signing in, and would fetch all of that.
  {
    name: "drawing",
    test: code("app/drawApp", "app/wiring/\\w+View", "ui/focus/useFocusWhenGone", "ui/motion/Pulse"),
  },
  { name: "account", test: code("features/account/screens") },
  {
    name: "browse",
    test: code(
      "features/browse/screens",
      "features/requests/widgets/(TitleRequestKeys|MissingEpisodes)",
      "playback/createPlaybackApi",
      "cards/preview/PreviewCard",
      "session/profiles/scriptPbkdf2",
    ),
  },
];

/**
 * By itself the bundler makes a file for each set of screens that share a module, and the page would begin with a
 * hundred requests.
 */
export const startChunks = {
  groups: CHUNKS.map((chunk, place) => ({ ...chunk, priority: CHUNKS.length - place })),
};
