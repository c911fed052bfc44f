import { createSignal } from "../lib/createSignal";

/** Which version of a title or an episode the user wants to see, for as long as the app runs. */
export const createVersionChoices = () => {
  const choices = new Map<string, string>();
  const changed = createSignal();
  const keyOf = (titleId: string, episodeId = "") => `${titleId}:${episodeId}`;

  return {
    /** The id of a version, or the `copyChoice` of a download. */
    getVersionChoice: (titleId: string, episodeId?: string) => choices.get(keyOf(titleId, episodeId)),

    setVersionChoice(titleId: string, episodeId: string | undefined, choice: string) {
      choices.set(keyOf(titleId, episodeId), choice);
      changed.tell();
    },

    onVersionChoice: changed.listen,
  };
};
