import { pageStorage } from "./pageStorage";
import type { PageStorage } from "./types";

/** A storage for documents that have to answer at once; it knows those that are named, and a page's knows all. */
export const promptStorage = (_keys: readonly string[]): PageStorage | undefined => pageStorage();
