/*
 * Runs createHearts against a fake client and a captured socket handler, so that a test can speak
 * as the server: the fake reports put the heart back, and messages tell of changed marks. What
 * counts is what isLiked answers at each notice, or the favorite variable, which stands for the
 * server's own mark.
 */
import { expect, test } from "vitest";
import type { SocketMessage } from "../../../jellyfin/socket/messages";
import type { Track } from "../../../source/contract/music";
import { createTestContext } from "../../../source/testing/createTestContext";
import { createHearts } from "./createHearts";

const silent = { subscribe: () => {} };

test("a heart given on another device shows on the pages that are open here", () => {
  let hear: (message: SocketMessage) => void = () => {};
  const { context } = createTestContext({});
  const hearts = createHearts(context, { subscribe: (_types, handler) => (hear = handler) });
  const song = { id: "song", favorite: false } as Track;
  hearts.learn(song, context.startRead());
  const seen: unknown[] = [];
  context.subscribe(() => seen.push(hearts.isLiked(song)));
  const UserDataList = [
    { ItemId: "film", IsFavorite: true },
    { ItemId: "song", IsFavorite: true },
  ];
  hear({ MessageType: "UserDataChanged", Data: { UserDataList } });
  // The film is news too, as an unseen id counts as not liked, yet one message makes a single
  // notice after all its marks are stored.
  expect(seen).toEqual([true]);

  // Liked songs are read anew for one that nobody has seen here, and for no other mark.
  for (const IsFavorite of [false, true])
    hear({ MessageType: "UserDataChanged", Data: { UserDataList: [{ ItemId: "unseen", IsFavorite }] } });
  // For an unseen id, false equals what is assumed already, so only the true mark adds an entry.
  expect(seen).toEqual([true, true]);
});

test("a heart given on another device to the song that plays here outlasts its reports", async () => {
  let hear: (message: SocketMessage) => void = () => {};
  let favorite = false;
  const tell = () =>
    hear({ MessageType: "UserDataChanged", Data: { UserDataList: [{ ItemId: "song", IsFavorite: favorite }] } });
  const undo = async () => {
    favorite = false;
    tell();
  };
  const { context } = createTestContext({
    client: {
      setFavorite: async (_userId, _itemId, on) => {
        favorite = on;
        tell();
      },
      reportPlaybackStart: undo,
      reportPlaybackProgress: undo,
    },
  });
  const subscribe = (_types: string[], handler: typeof hear) => {
    hear = handler;
  };
  const hearts = createHearts(context, { subscribe });
  await hearts.report("song", "start", { positionSec: 0, paused: false });
  favorite = true;
  tell();
  // This report sets favorite to false and tells so while reporting is above zero, so that word is
  // ignored. The kept true is sent right after it.
  await hearts.report("song", "progress", { positionSec: 10, paused: false });
  expect(favorite).toBe(true);
});

test("a page that was closed over a song leaves its heart to the next one", async () => {
  let favorite = false;
  const undo = async () => {
    favorite = false;
  };
  const { context } = createTestContext({
    client: {
      setFavorite: async (_userId, _itemId, on) => {
        favorite = on;
      },
      reportPlaybackStart: undo,
      reportPlaybackStop: undo,
    },
  });
  const closed = createHearts(context, silent);
  await closed.report("song", "start", { positionSec: 0, paused: false });
  await closed.change("song", true);

  await undo();
  // A new createHearts has heard nothing, so mend takes the heart from the query store. Its stop
  // report undoes the heart once more before true is sent.
  await createHearts(context, silent).mend();
  expect(favorite).toBe(true);
  // Whatever another device changes from now on stays.
  await undo();
  // The first mend left an empty object in the store, so this one returns before it sends
  // anything.
  await createHearts(context, silent).mend();
  expect(favorite).toBe(false);
});
