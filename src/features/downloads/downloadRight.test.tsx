/*
 * Checks that the right which the server gives a user decides whether two kinds of download key
 * are drawn, with the feature itself switched on in both cases. `openApp` yields the user's
 * `canDownload`, which goes into the drawn source, and the keys are then counted by test id.
 */
import { screen } from "@testing-library/react";
import { afterAll, beforeAll, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../../server/createSampleServer";
import { openApp } from "../../app/testing/openApp";
import { SaveOfflineKey } from "../../cards/buttons/SaveOfflineKey";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { DownloadKey } from "./DownloadKey";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

test.each([
  ["Ada", 1],
  ["Cleo", 0],
])("what the server lets %s do decides whether downloads are offered", async (user, keys) => {
  // Storage outlives a case, so one user's stored state would otherwise reach the next.
  localStorage.clear();
  const { canDownload } = await openApp(server, user);
  const keysOfAll = (
    <>
      <DownloadKey titleId="film" />
      <SaveOfflineKey kind="album" id="album" />
    </>
  );
  // The other two answers are fixed, so that `canDownload` alone differs between the users.
  const source = { canDownload, canSaveOffline: () => true, savedOffline: () => [] };
  await drawInApp(keysOfAll, { features: { downloads: true }, source });
  for (const key of ["download-key", "save-offline"]) {
    await expect.poll(() => screen.queryAllByTestId(key)).toHaveLength(keys);
  }
});
