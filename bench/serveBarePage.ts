/*
 * Serves one small HTML page from this machine, whose script sends all held requests together and
 * adds the pictures once each has settled. The page is written anew for each request from the
 * content last given to `hold`, so that has to be called before the page is loaded; until then it
 * asks for nothing.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";

type BareRequest = { url: string; method: string; headers: Record<string, string>; body?: string };

export type BareContent = {
  /** Asked for all at once. */
  requests: BareRequest[];
  /** Shown as soon as everything has answered. */
  pictures: string[];
};

/**
 * Escaping "<" keeps a "</script>" inside an address or body from ending the script early;
 * JavaScript reads the escape back as the same character. A request that fails doesn't hold up the
 * pictures.
 */
const draw = ({ requests, pictures }: BareContent) => `<!doctype html><title>Bare</title><script type="module">
  const ask = ({ url, body, ...options }) => fetch(url, { ...options, body }).then((reply) => reply.arrayBuffer());
  const { requests, pictures } = ${JSON.stringify({ requests, pictures }).replaceAll("<", "\\u003c")};
  await Promise.allSettled(requests.map(ask));
  for (const url of pictures) document.body.append(Object.assign(new Image(280), { src: url }));
</script>`;

/** A page that does what another one has to, and nothing else. */
export const serveBarePage = async () => {
  let content: BareContent = { requests: [], pictures: [] };
  const server = createServer((_request, response) => {
    response.setHeader("Content-Type", "text/html").end(draw(content));
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    hold: (next: BareContent) => {
      content = next;
    },
    close: () => new Promise((done) => server.close(done)),
  };
};
