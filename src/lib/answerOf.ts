const originOf = (url: string) => new URL(url).origin;

/** The sign-in page of a hotel's network or of a proxy. The media server answers no request with a page. */
const isPage = ({ ok, status, headers }: Response) =>
  (ok || status === 401) && /^text\/html/i.test(headers.get("Content-Type") ?? "");

/** Whether a request was led on to another address. On the way its token was dropped, so that a refusal means nothing. */
export const isFromElsewhere = (asked: string, { url }: Response) => Boolean(url) && originOf(url) !== originOf(asked);

/** Hands on what the media server replied. What something else replied in its place counts as no answer. */
export const answerOf = (asked: string, reply: Response): Response => {
  if (!isPage(reply) && !isFromElsewhere(asked, reply)) return reply;
  throw new SyntaxError("Something else answered in the server's place.");
};
