import { useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import type { PluginSettingsSection, SettingsDraft } from "../../../source/contract/pluginSettings";
import { useKept } from "../../../ui/visit/useKept";
import { changesFrom, draftFor } from "../pluginSettings/draft";
import { sectionSignature } from "../pluginSettings/sections";

/** Sends what was changed, and answers what is wrong with it, by field. By then, the section is what the server has. */
export type SendChanges = (changes: Record<string, unknown>) => Promise<Record<string, string> | undefined>;

type SaveState = { saving: boolean; saved: boolean; errors: Record<string, string> };

const UNSAVED: SaveState = { saving: false, saved: false, errors: {} };

/** Stands for what is wrong with a form as a whole. */
export const WHOLE_FORM = "_";

const problemOf = (error: unknown) => (error instanceof Error ? failureSentence(error) : "Couldn't save.");

/** What is wrong beyond the fields that a section shows. */
export const otherErrors = ({ fields }: Pick<PluginSettingsSection, "fields">, errors: Record<string, string>) =>
  Object.entries(errors)
    .filter(([key]) => !fields.some((field) => field.key === key))
    .map(([key, message]) => (key === WHOLE_FORM ? message : `${key}: ${message}`))
    .join(" ");

/** A section as it is edited, also after a look at another page. It starts over when the server's own copy changes. */
export const useSectionDraft = (section: PluginSettingsSection, send: SendChanges) => {
  const signature = sectionSignature(section);
  // A record in a record: nothing of it outlives a reload, since it may hold a secret.
  const [held, setHeld] = useKept(`edited ${signature}`, { signature, draft: draftFor(section) });
  const [state, setState] = useState(UNSAVED);
  if (held.signature !== signature) setHeld({ signature, draft: draftFor(section) });

  const { draft } = held;
  const changes = changesFrom(section, draft);

  const edit = (key: string, value: unknown) => {
    // What is on its way to the server stays on screen.
    if (state.saving) return;
    setHeld(({ draft: before }) => ({ signature, draft: { ...before, [key]: value } satisfies SettingsDraft }));
    setState((before) => ({ ...before, saved: false }));
  };

  const save = async () => {
    setState({ ...UNSAVED, saving: true });
    try {
      const errors = (await send(changes)) ?? {};
      if (Object.keys(errors).length > 0) return setState({ ...UNSAVED, errors });
      setHeld({ signature, draft: draftFor(section) });
      setState({ ...UNSAVED, saved: true });
    } catch (error) {
      setState({ ...UNSAVED, errors: { [WHOLE_FORM]: problemOf(error) } });
    }
  };

  return { ...state, draft, isChanged: Object.keys(changes).length > 0, edit, save };
};
