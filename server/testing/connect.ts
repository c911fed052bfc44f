/*
 * Gives tests a client for a sample server: it signs in with a first caller that has no token,
 * then returns a second one whose requests carry it.
 */
import type { SampleServer } from "../createSampleServer";

const INTRODUCTION = 'MediaBrowser Client="Test", Device="Desk", Version="1"';

type Request = { method?: string; body?: unknown; headers?: Record<string, string> };

const createCaller = (url: string, authorization: string) => {
  // A body without a method makes a POST. Headers given by the test come last and so override the
  // usual ones.
  const call = (path: string, { method, body, headers }: Request = {}) =>
    fetch(url + path, {
      method: method ?? (body === undefined ? "GET" : "POST"),
      headers: {
        Authorization: authorization,
        ...(body !== undefined && { "Content-Type": "application/json" }),
        ...headers,
      },
      body: typeof body === "string" || body === undefined ? body : JSON.stringify(body),
    });
  // biome-ignore lint/suspicious/noExplicitAny: a test reads replies of every shape
  const read = async (path: string, request?: Request): Promise<any> => (await call(path, request)).json();
  return { call, read };
};

/** Signs a user in, as an app on a device of its own does. */
export const connect = async ({ url }: SampleServer, name: string, deviceId = name) => {
  // Encoded so that a quote in the device id can't end the header's value early.
  const authorization = `${INTRODUCTION}, DeviceId="${encodeURIComponent(deviceId)}"`;
  // The password is the name in lower case: "Cleo" signs in with "cleo".
  const credentials = { Username: name, Pw: name.toLowerCase() };
  const reply = await createCaller(url, authorization).read("/Users/AuthenticateByName", { body: credentials });
  const token: string = reply.AccessToken;
  return { ...createCaller(url, `${authorization}, Token="${token}"`), token, userId: reply.User.Id as string };
};
