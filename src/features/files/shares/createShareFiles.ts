/*
 * Wraps the platform's module for shares. `call` turns the share's fields into the target that the
 * module takes, and gives its failures a code and a text for people; the methods then read the
 * answers as untyped data. `closeFile` goes past `call`, since it takes only a URL.
 */
import { fromBase64 } from "../../../lib/base64";
import { asText } from "../../../lib/valueReaders";
import type { LocalFilesPlatform, SharesModule, ShareTarget } from "../../../platform/localFiles/types";
import { asNumber, listIn } from "../device/readAnswer";
import type { FolderEntry } from "../folders/FolderEntry";
import { decodeSubtitleBytes } from "../subtitles/decodeSubtitleBytes";
import type { ShareFields } from "./NetworkShare";
import { ShareError } from "./ShareError";

/**
 * A missing or empty user or domain becomes null, and so does a guest's, even if one is set.
 */
const targetOf = ({ host, port, share, domain, user, guest }: ShareFields): ShareTarget => ({
  host,
  port,
  share,
  domain: (!guest && domain) || null,
  user: (!guest && user) || null,
  guest,
});

/**
 * Keeps a code that is a string, such as "E_AUTH", and drops the original text. Anything else that
 * was thrown, even null, gets the default code.
 */
const asShareError = (error: unknown) => {
  if (error instanceof ShareError) return error;
  const { code } = (error ?? {}) as { code?: unknown };
  return new ShareError(typeof code === "string" ? code : undefined);
};

/** The files of network shares. Whatever fails does so with a `ShareError`. */
export const createShareFiles = ({ shares }: Pick<LocalFilesPlatform, "shares">) => {
  const call = async (
    name: Exclude<keyof SharesModule, "closeFile">,
    share: ShareFields,
    password: string | null,
    path: string,
  ) => {
    if (!shares) throw new ShareError();
    try {
      // An answer of null becomes an empty object, so that fields can be taken from it.
      return ((await shares[name](targetOf(share), password, path)) ?? {}) as Record<string, unknown>;
    } catch (error) {
      throw asShareError(error);
    }
  };

  return {
    async checkShare(share: ShareFields, password: string | null) {
      await call("check", share, password, share.path);
    },

    async listShareFolder(share: ShareFields, password: string | null, path: string): Promise<FolderEntry[]> {
      // Each `uri` is the listed folder and the name: "Kids" and "A.mkv" give "Kids/A.mkv". At the
      // top the empty path is filtered out, so no slash leads.
      const entries = listIn(await call("listFolder", share, password, path), "entries");
      return entries
        .filter(({ name }) => asText(name))
        .map((entry) => ({
          name: asText(entry.name),
          uri: [path, entry.name].filter(Boolean).join("/"),
          isFolder: entry.isFolder === true,
          mimeType: "",
          sizeBytes: asNumber(entry.sizeBytes),
          modifiedMs: asNumber(entry.modifiedMs),
        }));
    },

    async openShareFile(share: ShareFields, password: string | null, path: string) {
      const { url, sizeBytes } = await call("openFile", share, password, path);
      return { url: asText(url), sizeBytes: asNumber(sizeBytes) };
    },

    closeShareFile: async (url: string) => void (await shares?.closeFile(url)),

    async readShareSubtitle(share: ShareFields, password: string | null, path: string) {
      // This answer is base64 text, not an object; `unknown` sets aside the record type that
      // `call` gives.
      const answer: unknown = await call("readFile", share, password, path);
      return decodeSubtitleBytes(fromBase64(asText(answer)));
    },
  };
};

export type ShareFiles = ReturnType<typeof createShareFiles>;
