/**
 * Maps error codes to sentences for people and joins both in an error class, so that a screen can
 * show the message and decide by the code. A code that the table lacks gets the general sentence
 * but stays on the error.
 */
const TEXTS: Readonly<Record<string, string>> = {
  E_UNREACHABLE:
    "Can't reach the device that shares this folder. Check its name or address, that it's on, and that this device is on the same network.",
  E_SMB1:
    "This share only speaks SMB1, which the app doesn't support. Turn on SMB2 or later on the device that shares it.",
  E_AUTH: "Wrong user name or password.",
  E_GUEST: "This share doesn't let guests in. Turn off Guest and type a user name and password.",
  E_NO_SHARE: "There's no share of that name on that device.",
  E_DENIED: "This user may not open that share or folder.",
  E_NO_FOLDER: "That folder isn't on the share.",
  E_NO_FILE: "The file isn't on the share any more.",
  E_TOO_BIG: "The file is too big.",
  E_REMOVED: "This share isn't in Files any more.",
};

/**
 * `Object.hasOwn` keeps inherited names out: "toString" gives the general sentence, not a
 * function.
 */
export const shareErrorText = (code?: string) =>
  (code !== undefined && Object.hasOwn(TEXTS, code) && TEXTS[code]) || "The share couldn't be read. Try again.";

/** Why a share or a file on it can't be read. The message is for people. */
export class ShareError extends Error {
  override name = "ShareError";

  /**
   * The default code has no entry in the table, so it gets the general sentence.
   */
  constructor(readonly code = "E_SHARE") {
    super(shareErrorText(code));
  }
}
