/*
 * Checks in which order `headLast` lets requests go. No request is really sent: the end of one is
 * dispatched by hand.
 */
import { expect, test } from "vitest";
import { headLast } from "./headLast";

const part = { frag: { sn: 168 } } as object as Parameters<ReturnType<typeof headLast>>[1];
const head = { frag: { sn: "initSegment" } } as object as typeof part;

test("a stream's head waits for the part that is asked for right after it, and for nothing else", async () => {
  const holdBack = headLast();
  // With no part under way, the head waits only for its own short timer.
  await holdBack(new XMLHttpRequest(), head);

  const sent: string[] = [];
  const request = new XMLHttpRequest();
  const waiting = holdBack(new XMLHttpRequest(), head).then(() => sent.push("head"));
  await holdBack(request, part).then(() => sent.push("part"));
  // Real time, longer than the head's timer, so a head that wasn't held back would show up here.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(sent).toEqual(["part"]);
  request.dispatchEvent(new Event("loadend"));
  await waiting;
  expect(sent).toEqual(["part", "head"]);
});
