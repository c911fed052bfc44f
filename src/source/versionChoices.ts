import { createSignal } from "../lib/createSignal";

/** Which version of a title or an episode the user wants to see, for as long as the app runs. */
const choices = new Map<string, string>();
const changed = createSignal();
const keyOf = (titleId: string, episodeId = "") => `${titleId}:${episodeId}`;

/** The id of a version, or the `copyChoice` of a download. */
export const getVersionChoice = (titleId: string, episodeId?: string) => choices.get(keyOf(titleId, episodeId));

export const setVersionChoice = (titleId: string, episodeId: string | undefined, choice: string) => {
  choices.set(keyOf(titleId, episodeId), choice);
  changed.tell();
};

export const onVersionChoice = changed.listen;
