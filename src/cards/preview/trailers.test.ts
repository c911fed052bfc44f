/*
 * Checks the rules around trailers: art from the video service's hosts needs consent, ids are told
 * apart, and embed addresses are escaped. The consent tests read a stored choice back through a
 * second store over the same localStorage, which must hold no consent beforehand.
 */
import { expect, test, vi } from "vitest";
import { trailerCardArt } from "./trailerCardArt";
import { trailerConsentStore } from "./trailerConsent";
import { embedAddress, trailerId } from "./youtube";

// What counts is the host: upper case and a user name before it don't hide the service, while its
// name in a path or at the end of another host is no match.
test.each([
  ["https://i.ytimg.com/vi/abc/hq.jpg", true],
  ["HTTPS://WWW.YouTube.com/x.jpg", true],
  ["https://user@youtu.be/x.jpg", true],
  ["https://media.example/youtube.com/x.jpg", false],
  ["https://notyoutube.com/x.jpg", false],
  ["art/trailer.jpg", false],
])("without consent %s gives way to the title's own art: %s", (url, gives) => {
  expect(trailerCardArt(url, "own.jpg", false)).toBe(gives ? "own.jpg" : url);
  expect(trailerCardArt(url, "own.jpg", true)).toBe(url);
});

test.each([
  ["yt:abc", "abc"],
  ["dQw4w9WgXcQ", "dQw4w9WgXcQ"],
  ["local-trailer", undefined],
])("the video of trailer %s is %s", (id, video) => expect(trailerId({ id })).toBe(video));

test("a video's id can't change what the address asks for", () => {
  // Escaping keeps the slashes, `?` and `#` inside one path segment, so the id's own `mute=0`
  // never becomes a parameter.
  const { pathname, searchParams } = new URL(embedAddress("a/../b?mute=0#", "https://app.example"));
  expect(pathname).toBe("/embed/a%2F..%2Fb%3Fmute%3D0%23");
  expect([searchParams.get("mute"), searchParams.get("origin")]).toEqual(["1", "https://app.example"]);
});

test("consent is kept on the device, and forgotten when withdrawn", () => {
  const consent = trailerConsentStore(localStorage);
  const changed = vi.fn();
  consent.subscribe(changed);
  expect(consent.allowed()).toBe(false);
  consent.allow();
  // Allowing again changes nothing, so subscribers aren't told twice.
  consent.allow();
  expect(changed).toHaveBeenCalledOnce();
  expect(trailerConsentStore(localStorage).allowed()).toBe(true);
  consent.set(false);
  expect(trailerConsentStore(localStorage).allowed()).toBe(false);
});

test("where nothing can be stored, consent holds until the app ends", () => {
  const broken = () => {
    throw new Error("switched off");
  };
  const consent = trailerConsentStore({ getItem: broken, setItem: broken, removeItem: broken });
  consent.allow();
  expect(consent.allowed()).toBe(true);
});
