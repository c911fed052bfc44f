/*
 * Says whether a version reaches a minimum, and turns away text it can't read before comparing.
 */
import { compareVersions } from "./compareVersions";

/**
 * parseInt reads leading digits, so "0-beta" passes as 0, while a part such as "x" gives NaN and
 * fails the whole text.
 */
const isVersion = (text: string) => text.split(".").every((part) => !Number.isNaN(Number.parseInt(part, 10)));

/** An unknown version is never enough. */
export const versionAtLeast = (version: string | null | undefined, minimum: string) =>
  isVersion(version ?? "") && compareVersions(version ?? "", minimum) >= 0;
