import { readId } from "../formats";
import { findItem } from "../library/versionItems";
import { badRequest, notFound } from "../request/failures";
import type { State } from "../state";

/** The item that a path names: 400 for what is no id, 404 for an unknown one. */
export const itemOf = (state: State, text: string) => {
  const id = readId(text);
  if (!id) throw badRequest("itemId", `The value '${text}' is not valid.`);
  const item = findItem(state.library, id);
  if (!item) throw notFound();
  return item;
};
