/**
 * Types the build's values; options left out count as empty or false.
 */
type BuildOptions = { staticBase?: string; tizen?: boolean; development?: boolean };
export function buildValues(options: BuildOptions): Record<string, string | boolean>;
