import { isAway } from "./isUnanswered";

const originOf = (url: string) => new URL(url).origin;

const isPage = ({ headers }: Response) => /^text\/html/i.test(headers.get("Content-Type") ?? "");

/** A hotel's network or a proxy wants people to sign in there. The media server asks nobody. */
export const asksToSignIn = (reply: Response) =>
  (reply.ok && isPage(reply)) || (reply.status === 401 && (isPage(reply) || reply.headers.has("WWW-Authenticate")));

/**
 * Whether a request was led on to another address. Phones drop its token on the way, so that a refusal means nothing;
 * browsers go nowhere with one.
 */
export const isFromElsewhere = (asked: string, { url }: Response) => Boolean(url) && originOf(url) !== originOf(asked);

/**
 * Hands on what the media server replied, which is never a page. What something else replied in its place counts as no
 * answer; that a proxy couldn't reach it, however it says so, is told by the status.
 */
export const answerOf = (asked: string, reply: Response): Response => {
  const isOther = isPage(reply) || asksToSignIn(reply) || isFromElsewhere(asked, reply);
  if (!isOther || isAway(reply.status)) return reply;
  throw new SyntaxError("Something else answered in the server's place.");
};
