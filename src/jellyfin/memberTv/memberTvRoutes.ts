/*
 * Turns calls about a television source into plugin requests and readable answers, for a member's
 * own source or for that of a user whom an administrator names. Both kinds share the same save,
 * test and remove helpers and differ in the path alone. A reply passes through contentOf and a
 * reader, then through required where an answer has to be there. The entered values go along as a
 * check, so that a sentence of the plugin that contains one isn't shown.
 */
import { serverPath } from "../request/serverPath";
import {
  contentOf,
  createMemberTvCall,
  type MemberTvCallOptions,
  type MemberTvClient,
  required,
} from "./createMemberTvCall";
import { joinedFrom, rowsFrom, summaryFrom, testResultFrom } from "./readRecords";
import type { MemberTvSourceSpec } from "./records";

const SHORTEST_SECRET = 3;

/**
 * An empty guideUrl becomes undefined, which JSON.stringify leaves out of the body.
 */
const bodyOf = (spec: MemberTvSourceSpec) =>
  spec.kind === "signIn" ? spec : { ...spec, guideUrl: spec.guideUrl || undefined };

/** A playlist's address has the account in its query. */
const valuesIn = (text: string) => text.split(/[?&#]/).map((pair) => pair.slice(pair.indexOf("=") + 1));

const repeatsOf = ({ kind: _, ...entered }: MemberTvSourceSpec) => {
  const secrets = Object.values<string | undefined>(entered)
    .flatMap((value = "") => [value.trim(), ...valuesIn(value.trim())])
    .filter(({ length }) => length >= SHORTEST_SECRET);
  return (sentence: string) => secrets.some((secret) => sentence.includes(secret));
};

/** A member's own service, and those of all members for administrators. */
export const memberTvRoutes = (client: MemberTvClient, options: MemberTvCallOptions = {}) => {
  const call = createMemberTvCall(client, options);

  const save = async (path: string, spec: MemberTvSourceSpec, serviceName?: string | null) => {
    const body = { ...bodyOf(spec), ...(serviceName !== undefined && { serviceName }) };
    return required(summaryFrom(contentOf(await call(path, { method: "PUT", body, repeats: repeatsOf(spec) }))));
  };

  const test = async (path: string, spec: MemberTvSourceSpec) => {
    const repeats = repeatsOf(spec);
    const reply = await call(`${path}/Test`, { method: "POST", body: bodyOf(spec), repeats });
    const result = required(testResultFrom(contentOf(reply)));
    // A failed test can arrive as a good reply, which the call returns without checking its words.
    // So the error is checked here, and the rest of the result is kept.
    return result.error && repeats(result.error) ? { ...result, error: null } : result;
  };

  const remove = async (path: string) => {
    await call(path, { method: "DELETE" });
  };

  const own = "/MemberTv/Source";
  const of = (userId: string) => serverPath`/admin/member-tv/${userId}`;
  return {
    getSource: async () => {
      const reply = contentOf(await call(own));
      // The order matters: joinedFrom would accept a member's own service too, as it doesn't look
      // at the kind. Without saved: true both give null.
      return summaryFrom(reply) ?? joinedFrom(reply);
    },
    /** Without a `serviceName` the service keeps the one it has; null takes it away. */
    saveSource: (spec: MemberTvSourceSpec, { serviceName }: { serviceName?: string | null } = {}) =>
      save(own, spec, serviceName),
    testSource: (spec: MemberTvSourceSpec) => test(own, spec),
    removeSource: () => remove(own),
    listSources: async () => rowsFrom(contentOf(await call("/admin/member-tv"))),
    saveSourceFor: async (userId: string, spec: MemberTvSourceSpec) => save(of(userId), spec),
    testSourceFor: async (userId: string, spec: MemberTvSourceSpec) => test(of(userId), spec),
    removeSourceFor: async (userId: string) => remove(of(userId)),
  };
};
