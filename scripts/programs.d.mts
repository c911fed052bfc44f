/**
 * Types the searches for programs; undefined means none was found, even after installing.
 */
export function findChromium(): string | undefined;
export function findFfmpeg(): string | undefined;
export function findOldBrowser(): string | undefined;
export function ensureProgram(find: () => string | undefined, packageName: string): string | undefined;
