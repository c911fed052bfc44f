/*
 * Chooses the heading and the line below it for the sign-in screen, from plain values and without
 * drawing anything.
 */
import type { SignInMode } from "./SignInMode";

type Scene = {
  mode?: SignInMode;
  /** A Quick Connect code is on show. */
  code: boolean;
  /** The code came without being asked for. */
  codeFirst: boolean;
  velmoria: boolean;
};

const titles = { add: "Add profile", again: "Sign in again" };

/**
 * A code that came unasked keeps the mode's title: with kind "add" it stays "Add profile".
 */
export const signInTitle = ({ mode, code, codeFirst }: Scene) =>
  code && !codeFirst ? "Quick Connect" : mode ? titles[mode.kind] : "Sign in";

export const signInSubtitle = ({ code, codeFirst, velmoria }: Scene) => {
  // A code on show outranks the kind of server.
  if (code) {
    return codeFirst
      ? "On your phone, open Settings → Account → Approve a device and enter this code."
      : "Enter this code on a device that's already signed in.";
  }
  return velmoria ? "Use your Velmoria account." : "Use your account on this server.";
};
