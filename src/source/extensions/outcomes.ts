/*
 * Turns the server's answers to plugin actions, file requests and tab reads into results with a
 * sentence to show. The server's own text wins if `shownMessage` lets it through; otherwise the
 * status picks a fixed one. Calls that got no answer have no status and go through `actionFailure`
 * instead.
 */
import { isRecord } from "../../lib/isRecord";
import { textOf } from "../../lib/valueReaders";
import type { ActionResult, FileTicket } from "../contract/extensions";
import { isExtensionPath } from "./extensionPath";
import { shownMessage } from "./shownMessage";

export const DIDNT_WORK = "That didn't work.";
export const NO_SERVER = "Couldn't reach the server.";

const refused = (status: number) => {
  if (status === 404) return "This action isn't on the server any more.";
  return status === 401 || status === 403 ? "Only an admin can do that." : DIDNT_WORK;
};

const isSuccess = (status: number) => status >= 200 && status <= 299;

const outcome = (status: number, body: unknown, done: string): ActionResult => {
  const reply = isRecord(body) ? body : {};
  // Both must agree: 200 with `ok: false` fails, and 500 with `ok: true` fails too. A missing `ok`
  // counts as success.
  const ok = isSuccess(status) && reply.ok !== false;
  return { ok, message: shownMessage(reply.message) ?? (ok ? done : refused(status)) };
};

/** What an action came to, in words for the administrator. */
export const actionResultFrom = (status: number, body: unknown) => outcome(status, body, "Done.");

export const fileTicketFrom = (status: number, body: unknown): FileTicket => {
  const { ok, message } = outcome(status, body, "Your download is starting.");
  if (!ok) return { ok, message };
  const file = isRecord(body) && isRecord(body.file) ? body.file : {};
  // Without a usable address there is nothing to fetch, so the success and its message are given
  // up.
  if (!isExtensionPath(file.url)) return { ok: false, message: DIDNT_WORK };
  const name = textOf(file.name);
  // The name is left out altogether when there is none, rather than set to undefined.
  return { ok, message, url: file.url, ...(name && { name }) };
};

/** For an action that got no answer. */
export const actionFailure = (error: unknown): ActionResult => {
  const timedOut = error instanceof Error && ["AbortError", "TimeoutError"].includes(error.name);
  return {
    ok: false,
    message: timedOut ? "No answer after 5 minutes. The server may still finish it." : NO_SERVER,
  };
};

/** Why a tab's content couldn't be read. */
export const viewErrorFrom = (status: number, body: unknown) => {
  const told = isRecord(body) ? shownMessage(body.error) : undefined;
  if (told) return told;
  if (status === 404) return "This tab isn't on the server any more.";
  return status === 401 || status === 403
    ? "Only an admin can see this tab."
    : `This tab couldn't be loaded (${status}).`;
};
