import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { open, playhead } from "./playing";

test.use({ serviceWorkers: "allow" });

const openFilm = async (page: Page, server: SampleServer, name: string) => {
  const { read, userId } = await connect(server, "Ada", "desk");
  const { Items } = await read(
    `/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&SearchTerm=${encodeURIComponent(name)}`,
  );
  await open(page, `#/title/${Items[0].Id}`);
  return String(Items[0].Id);
};

test("a film that was downloaded plays without the server, after a reload", async ({ page, server, signIn }) => {
  await signIn();
  await openFilm(page, server, "Dry River");
  await page.getByTestId("download-key").click();
  await open(page, "#/downloads");
  await expect(page.getByTestId("download-line")).toContainText("Ready", { timeout: 60_000 });

  server.control.offline();
  await page.reload();
  await page.getByTestId("download-line").getByRole("button", { name: "Play" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.5);
});
