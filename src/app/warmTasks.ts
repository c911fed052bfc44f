import { prefetchLibraryPage } from "../browse/library/libraryPages";
import { type WarmTask, warmHome } from "../navigation/warming/warmTasks";
import { screenChunks } from "./screenChunks";

/** What the user is likely to open next, fetched in this order once the page is quiet. */
export const WARM_TASKS: readonly WarmTask[] = [
  warmHome,
  (source) => prefetchLibraryPage(source, "movie"),
  (source) => prefetchLibraryPage(source, "series"),
  () => screenChunks.player(),
];
