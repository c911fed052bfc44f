/*
 * Checks the texts that tell how far downloads are, from one row's status line to the summary
 * label and the line of counts. The cases set just the fields that matter and leave the rest to
 * the `item` helper.
 */
import { expect, test } from "vitest";
import type { DownloadItem } from "../../../source/contract/downloads";
import { indicatorLabel, summarize } from "../indicator/indicatorTexts";
import { item } from "../testing/item";
import { countsLine, downloadStatus } from "./downloadStatus";

/** 1 GB at 1 MB a second, so that each second is 1/1024. */
const leaving = (seconds: number): Partial<DownloadItem> => ({
  state: "downloading",
  sizeGb: 1,
  speedMBs: 1,
  progress: 1 - seconds / 1024,
});

// At 1 MB a second, 1 GB takes 1024 s, so 59 s left is 1 - 59/1024, or 94%. From 89 to 90 s the
// rounded minutes go from 1 to 2. A size of 0 still reads 1 S LEFT.
test.each<[Partial<DownloadItem>, string]>([
  [{ state: "done", sizeGb: 2.5 }, "READY OFFLINE · 2.5 GB"],
  [leaving(59), "94% · 1.0 MB/S · 59 S LEFT"],
  [leaving(89), "91% · 1.0 MB/S · 1 MIN LEFT"],
  [leaving(90), "91% · 1.0 MB/S · 2 MIN LEFT"],
  [{ ...leaving(500), sizeGb: 0 }, "51% · 1.0 MB/S · 1 S LEFT"],
  [{ state: "downloading", progress: 0.1 }, "10% · STARTING"],
  [{ state: "failed", error: "The disk is full." }, "FAILED · THE DISK IS FULL."],
  [{ state: "failed" }, "FAILED · TAP RETRY"],
])("%o reads %s", (changes, text) => expect(downloadStatus(item(changes)).text).toBe(text));

test("the key tells of what is on its way, then of failures, then of what is ready", () => {
  const label = (...states: Partial<DownloadItem>[]) => indicatorLabel(summarize(states.map(item)));
  const half = { state: "downloading", progress: 0.5, sizeGb: 3 } as const;
  const paused = { state: "paused", progress: 0, sizeGb: 0 } as const;
  const failed = { state: "failed", progress: 0 } as const;
  // The paused one has no size, yet it pulls 50% down to 38%: that fits counting it as 1 GB, 1.5
  // of 4 GB = 0.375.
  expect(label(half, paused, failed, {})).toBe("Downloads: 2 active, 38%, 1 failed");
  expect(label(failed, {})).toBe("Downloads: 1 failed");
  expect(label({}, {})).toBe("Downloads: 2 ready");
  expect(label()).toBe("Downloads: 0 ready");
  expect(countsLine([paused, failed, {}, failed].map(item))).toBe("1 PAUSED · 2 FAILED");
});
