/** What home leads to. */
export { GenreScreen } from "./genre/GenreScreen";
export { LibraryScreen } from "./library/LibraryScreen";
export { PersonScreen } from "./person/PersonScreen";
export { SearchScreen } from "./search/SearchScreen";
export { DetailsScreen } from "./title/DetailsScreen";
export { EpisodeScreen } from "./title/EpisodeScreen";
export { QuickDetails } from "./title/QuickDetails";
