import type { Title } from "./contract/titles";

/** A title of which only this is known. */
export const bareTitle = (known: Pick<Title, "id" | "kind" | "name"> & Partial<Title>): Title => ({
  year: 0,
  certification: "",
  genres: [],
  overview: "",
  poster: "",
  backdrop: "",
  thumb: "",
  scores: {},
  cast: [],
  versions: [],
  seasons: [],
  trailers: [],
  similarIds: [],
  favorite: false,
  watched: false,
  inMyList: false,
  ...known,
});
