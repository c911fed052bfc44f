/*
 * Fills the page's storage with documents of ana, ben and anabel, forgets ana and checks what is
 * left. Between them the documents cover owners named in a key, in an `owner` field and in the
 * entries of a shared document.
 */
import { beforeEach, expect, test } from "vitest";
import { forgetOwnedDocuments } from "./forgetOwnedDocuments";

beforeEach(() => localStorage.clear());

/**
 * The capital letter and the closing slash are deliberate: ana's keys below are written both ways,
 * and both must count as hers.
 */
const ana = { serverUrl: "https://Home.example/", userId: "ana" };

test("what the page holds of one user goes, and what it holds of others stays", () => {
  const report = { PositionTicks: 1 };
  // "anabel" begins with "ana", so her key stays only because the match includes the colon after
  // the user.
  const documents = {
    "velmoria-pending-progress": {
      "https://Home.example/|ana|film": report,
      "https://home.example|ben|film": report,
    },
    "velmoria:features": { owner: "https://Home.example/|ana", features: {} },
    "velmoria:anime-check": { owner: "https://Home.example/|ana", found: false },
    "velmoria-next-recent-searches:https://home.example|ana": ["heist"],
    "velmoria-next-recent-searches:https://home.example|ben": ["garden"],
    "velmoria-next-book-progress:https://home.example|ana": {},
    "velmoria-dl-published:ana:web-1": {},
    "velmoria-dl-published:anabel:web-1": {},
  };
  for (const [key, value] of Object.entries(documents)) localStorage.setItem(key, JSON.stringify(value));
  forgetOwnedDocuments(localStorage, ana);
  expect(Object.keys(localStorage).sort()).toEqual([
    "velmoria-dl-published:anabel:web-1",
    "velmoria-next-recent-searches:https://home.example|ben",
    "velmoria-pending-progress",
  ]);
  // The shared document is rewritten without ana's report, not removed.
  expect(JSON.parse(localStorage.getItem("velmoria-pending-progress")!)).toEqual({
    "https://home.example|ben|film": report,
  });
});

test("a document that can't be read holds up none of the others", () => {
  // A lone brace makes the parser throw, so its owner stays unknown and the key is left.
  localStorage.setItem("velmoria:features", "{");
  localStorage.setItem("velmoria:anime-check", JSON.stringify({ owner: "https://home.example|ana" }));
  forgetOwnedDocuments(localStorage, ana);
  expect(Object.keys(localStorage)).toEqual(["velmoria:features"]);
});
