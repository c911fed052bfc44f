/*
 * Keeps the state of the share form and sends both its actions through `run`. That checks the
 * fields, reads the saved password if none was typed, and stops if the password belongs to another
 * host or port; only then does the action get the share. What stops it is shown as a message,
 * which the next change to the form clears.
 */
import { useState } from "react";
import { networkShares, shareFiles } from "../instances";
import { checkShareForm, type ShareFormInput } from "./checkShareForm";
import { isSameDevice, type NetworkShare, type ShareFields } from "./NetworkShare";
import { ShareError, shareErrorText } from "./ShareError";
import { draftOf } from "./shareDraft";

type Message = { text: string; ok: boolean };

const ANOTHER_DEVICE = "Type the password again: the saved one is for another host.";

/** What is typed into the form of a share, and what its buttons do. */
export const useShareForm = (existing: NetworkShare | undefined, onSaved: () => void) => {
  // Read from `existing` at the first render only, so later renders don't overwrite what was
  // typed.
  const [form, setForm] = useState(() => draftOf(existing));
  const [message, setMessage] = useState<Message>();
  const [busy, setBusy] = useState(false);

  const change = (changes: Partial<ShareFormInput>) => {
    setForm((before) => ({ ...before, ...changes }));
    setMessage(undefined);
  };
  const refuse = (text: string) => setMessage({ text, ok: false });

  /** The saved password of a share that is edited; a failure to read it counts as none. */
  const savedPassword = () => (existing ? networkShares.password(existing.id).catch(() => null) : null);

  /** `act` answers whether the form is left, which then takes no further press. */
  const run = async (act: (share: ShareFields, saved: string | null) => Promise<boolean>) => {
    const { problems, share } = checkShareForm(form);
    if (!share) return refuse(Object.values(problems).join("\n"));
    setMessage(undefined);
    setBusy(true);
    // A guest needs no password and a typed one wins, so the saved one isn't read for either.
    const saved = share.guest || form.password ? null : await savedPassword();
    // A new port is enough: going from 445 to 4450 on the same host asks for the password again.
    const isElsewhere = saved !== null && existing !== undefined && !isSameDevice(existing, share);
    if (isElsewhere) refuse(ANOTHER_DEVICE);
    if (isElsewhere || !(await act(share, saved))) setBusy(false);
  };

  return {
    form,
    change,
    message,
    busy,

    check: () =>
      run(async (share, saved) => {
        try {
          // Uses the typed details, so that a share can be tried before it's saved.
          await shareFiles.checkShare(share, share.guest ? null : form.password || saved);
          setMessage({ text: "The share opens with these details.", ok: true });
        } catch (error) {
          refuse(error instanceof ShareError ? error.message : shareErrorText());
        }
        return false;
      }),

    save: () =>
      run(async (share) => {
        // Null for a guest or an empty field; the saved password isn't passed on here.
        const password = (!share.guest && form.password) || null;
        try {
          if (existing) await networkShares.update(existing.id, share, password);
          else await networkShares.add(share, password);
          onSaved();
          return true;
        } catch {
          refuse("The share couldn't be saved on this device. Try again.");
          return false;
        }
      }),
  };
};
