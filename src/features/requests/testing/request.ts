import type { TitleRequest } from "../../../source/contract/requests";

/** A request for tests: only what matters to them has to be named. */
export const request = (more: Partial<TitleRequest> = {}): TitleRequest => ({
  id: 1,
  kind: "show",
  title: "The Long Tide",
  year: 2021,
  fourK: false,
  state: "requested",
  progress: null,
  itemId: null,
  poster: null,
  updatedAt: "",
  ...more,
});
