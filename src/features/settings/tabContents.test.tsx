/*
 * Tests the playback and appearance tabs through what a user can press and what is then handed to
 * `save`. `draw` puts a tab into the app with chosen settings and locks, and returns the mocked
 * `save`; `choose` and `press` work the menus and radio groups. As the mock stores nothing, the
 * drawn settings stay as they were, and each further choice starts from them again. The expected
 * calls hold only the changed settings, not the whole set.
 */
import { fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { Locks, Settings } from "../../source/contract/settings";
import { defaultSettings, recommendedHomeRows } from "../../source/defaultSettings";
import { AppearanceTab } from "./appearanceTab/AppearanceTab";
import { PlaybackTab } from "./playbackTab/PlaybackTab";

const draw = async (Tab: typeof PlaybackTab, changes: Partial<Settings> = {}, locks?: Partial<Locks>) => {
  const save = vi.fn();
  const settings = { ...defaultSettings, ...changes };
  // Nothing is locked unless a test says so, since `locks` is spread last and wins over these
  // values.
  const held: Locks = { playback: false, subtitles: false, mediaBar: false, integrations: false, ...locks };
  // The tab gets the settings as a prop while the source answers with the same ones, so both ways
  // of reading them agree.
  await drawInApp(<Tab settings={settings} save={save} onSignOut={() => {}} />, {
    features: { anime: true },
    source: { getSettings: async () => settings, getLocks: async () => held },
  });
  return save;
};

const choose = (select: string, option: string) => {
  // The button's name holds the present value after the colon, so only its beginning is matched.
  fireEvent.click(screen.getByRole("button", { name: new RegExp(`^${select}: `) }));
  // Parentheses are escaped because the option becomes a pattern: in "Server default (6 Mbps)"
  // they would otherwise form a group and not match the text.
  fireEvent.click(screen.getByRole("menuitem", { name: new RegExp(`^${option.replace(/[()]/g, "\\$&")}`) }));
};
const press = (group: string, option: string) =>
  fireEvent.click(within(screen.getByRole("radiogroup", { name: group })).getByRole("radio", { name: option }));

test("an account without a choice of quality has no value for it, and anime an empty one for the general language", async () => {
  const save = await draw(PlaybackTab, { streamingQuality: "10" }, { streamingQualityDefault: "6" });
  choose("Streaming quality", "Server default (6 Mbps)");
  expect(save).toHaveBeenLastCalledWith({ streamingQuality: undefined });
  choose("Anime audio", "Same as above");
  expect(save).toHaveBeenLastCalledWith({ animeAudioLanguage: "" });
});

test("a locked quality is the one that the administrator has set", async () => {
  // The user's own 10 is still in the settings, yet the button has to show the administrator's 6.
  await draw(PlaybackTab, { streamingQuality: "10" }, { playback: true, streamingQualityDefault: "6" });
  expect(screen.getByRole("button", { name: "Streaming quality: 6 Mbps" })).toBeDefined();
});

test("a language that the administrator leaves to each user can be chosen beside locked ones", async () => {
  const save = await draw(PlaybackTab, {}, { subtitles: true, ownLanguages: ["subtitleLanguage"] });
  choose("Subtitle language", "German");
  expect(save).toHaveBeenLastCalledWith({ subtitleLanguage: "German" });
  // Subtitles are locked as a whole and only `subtitleLanguage` is left to the user, so pressing
  // the audio language must open no menu.
  const locked = screen.getByRole("button", { name: /^Audio language: / });
  fireEvent.click(locked);
  expect(screen.queryByRole("menu")).toBeNull();
});

test("subtitles that lose their background keep an edge to be read by", async () => {
  const save = await draw(PlaybackTab, { subtitleBackground: "box" });
  press("Subtitle background", "None");
  // One press changes two settings, because text with neither box nor edge could vanish against a
  // bright picture.
  expect(save).toHaveBeenLastCalledWith({ subtitleBackground: "none", subtitleEdge: "shadow" });
});

test("an accent of one's own starts from the colour in use", async () => {
  const save = await draw(AppearanceTab, { accent: "pink" });
  press("Accent colour", "custom accent");
  expect(save).toHaveBeenLastCalledWith({ accent: "custom", customAccent: "#ff5fa2" });
});

test("home rows change places and keep what else is known of them", async () => {
  // The middle row is switched off, so that the last check also shows that `enabled` travels with
  // its row.
  const homeRows = recommendedHomeRows.slice(0, 3).map((row, place) => ({ ...row, enabled: place !== 1 }));
  const [first, second, third] = homeRows;
  const save = await draw(AppearanceTab, { homeRows });
  // The first row can't go up nor the third down, so neither press may save anything.
  fireEvent.click(screen.getByRole("button", { name: `Move ${first!.label} up` }));
  fireEvent.click(screen.getByRole("button", { name: `Move ${third!.label} down` }));
  expect(save).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole("button", { name: `Move ${second!.label} down` }));
  expect(save).toHaveBeenLastCalledWith({ homeRows: [first, third, second] });
});

test("home rows that this server can't fill aren't offered, and keep their place", async () => {
  // The middle one of the three is the row that this server can't fill.
  const [first, netflix, last] = ["latestshows", "latestnetflix", "topratedmovies"].map(
    (id) => recommendedHomeRows.find((row) => row.id === id)!,
  );
  const save = await draw(AppearanceTab, { homeRows: [first!, netflix!, last!] });
  expect(screen.queryByText(netflix!.label)).toBeNull();
  // The move skips the hidden row: the last changes places with the first, its nearest visible
  // neighbour, and the hidden one stays in the middle.
  fireEvent.click(screen.getByRole("button", { name: `Move ${last!.label} up` }));
  expect(save).toHaveBeenLastCalledWith({ homeRows: [last, netflix, first] });
});

test("anime that is hidden elsewhere has its own section, whatever was chosen", async () => {
  // The two settings contradict each other on purpose: hiding anime elsewhere outweighs the
  // `false`, so the switch stays on and a press saves nothing.
  const save = await draw(AppearanceTab, { animeElsewhere: "hide", animeSection: false });
  const section = screen.getByRole("switch", { name: "Anime as its own section" });
  fireEvent.click(section);
  expect(section.getAttribute("aria-checked")).toBe("true");
  expect(save).not.toHaveBeenCalled();
});
