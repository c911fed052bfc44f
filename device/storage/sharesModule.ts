/*
 * Plays a file server on the network, with its delays and refusals. Every call but `closeFile`
 * goes through `open`, which checks the target and finds the node; the methods then only check
 * that it is of the kind they need.
 */
import type { SharesModule, ShareTarget } from "../../src/platform/localFiles/types";
import { asBase64, isFolder, listed, nodeAt, SHARES, sizeOf } from "./tree";

const HOST = "nas.local";
const USER = "ada";
const ANSWER_MS = 150;

const failure = (code: string) => Object.assign(new Error(code), { code });

/** Reaches the one device of the preview's network, "nas.local", which knows Ada, with the password "ada". */
const open = async ({ host, share, user, guest }: ShareTarget, password: string | null, path: string) => {
  await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
  // The order decides which code is reported: a guest at an unknown host gets "E_UNREACHABLE", not
  // "E_GUEST".
  if (host.toLowerCase() !== HOST) throw failure("E_UNREACHABLE");
  if (guest) throw failure("E_GUEST");
  if (user !== USER || password !== USER) throw failure("E_AUTH");
  const content = SHARES[share];
  if (!content) throw failure("E_NO_SHARE");
  // An empty path gives the share's top folder, a missing one undefined, which each caller turns
  // into its own error.
  return nodeAt(content, path);
};

export const sharesModule: SharesModule = {
  async check(...call) {
    if (!isFolder(await open(...call))) throw failure("E_NO_FOLDER");
  },
  async listFolder(...call) {
    const folder = await open(...call);
    if (!isFolder(folder)) throw failure("E_NO_FOLDER");
    return { entries: listed(folder) };
  },
  async openFile(...call) {
    const file = await open(...call);
    if (typeof file !== "object" || isFolder(file)) throw failure("E_NO_FILE");
    return { url: file.film, sizeBytes: sizeOf(file) };
  },
  async readFile(...call) {
    const text = await open(...call);
    if (typeof text !== "string") throw failure("E_NO_FILE");
    return asBase64(text);
  },
  closeFile: async () => {},
};
