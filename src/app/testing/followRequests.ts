import type { SampleServer } from "../../../server/createSampleServer";

/**
 * What the app asks a server for from here on. Apps that a test opened earlier go on asking who they are once the
 * server has forgotten them, at any time: that isn't counted.
 */
export const followRequests = (server: SampleServer) => {
  const before = server.requests().length;
  return () =>
    server
      .requests()
      .slice(before)
      .map(({ method, url }) => `${method} ${decodeURIComponent(url)}`)
      .filter((request) => request !== "GET /Users/Me");
};
