const originOf = (url: string) => new URL(url).origin;

/** A hotel's network or a proxy wants people to sign in there. The media server answers with no page, and asks nobody. */
export const asksToSignIn = ({ ok, status, headers }: Response) => {
  const isPage = /^text\/html/i.test(headers.get("Content-Type") ?? "");
  return (ok && isPage) || (status === 401 && (isPage || headers.has("WWW-Authenticate")));
};

/**
 * Whether a request was led on to another address. Phones drop its token on the way, so that a refusal means nothing;
 * browsers go nowhere with one.
 */
export const isFromElsewhere = (asked: string, { url }: Response) => Boolean(url) && originOf(url) !== originOf(asked);

/** Hands on what the media server replied. What something else replied in its place counts as no answer. */
export const answerOf = (asked: string, reply: Response): Response => {
  if (!asksToSignIn(reply) && !isFromElsewhere(asked, reply)) return reply;
  throw new SyntaxError("Something else answered in the server's place.");
};
