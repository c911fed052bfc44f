import { act, render, screen, waitFor } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { NativeAudio } from "./NativeAudio";
import { NativeAudioElement } from "./NativeAudioElement";

type Props = Record<string, unknown> & { paused: boolean; source: { uri: string } };

/**
 * Hoisted, because vi.mock is moved above the imports and its factory uses this object.
 */
const drawn = vi.hoisted(() => ({
  all: [] as Props[],
  seek: vi.fn(),
  pause: vi.fn(),
  resume: vi.fn(),
  setVolume: vi.fn(),
  setSource: vi.fn(),
}));
vi.mock("react-native-video", async () => {
  const { useImperativeHandle } = await import("react");
  return {
    default: ({ ref, ...props }: Props & { ref: React.Ref<unknown> }) => {
      useImperativeHandle(ref, () => drawn);
      drawn.all.push(props as Props);
      return <i data-testid={props.testID as string} />;
    },
  };
});

const last = () => drawn.all.at(-1)!;
const tell = (props: Props, event: string, details?: object) =>
  act(() => (props[event] as (of?: object) => void)(details));

test("in the background, the last player takes the next song", () => {
  let away = false;
  const element = new NativeAudioElement(() => away);
  const { unmount } = render(<NativeAudio element={element} nowPlaying={undefined} />);
  const play = (src: string) =>
    act(() => {
      element.src = src;
      void element.play();
    });
  play("https://server/song#1");
  const first = screen.getByTestId("audio-player");
  away = true;
  // Ending pauses the element, so the next play changes the paused state again and leads to a
  // resume command.
  tell(last(), "onEnd");
  play("https://server/song#2");
  expect(drawn.setSource).toHaveBeenLastCalledWith({ uri: "https://server/song#2" });
  // Call order numbers run across all mocks, so two spies can be compared. Resuming before the new
  // source is set would start the old song again.
  const [open, start] = [drawn.setSource, drawn.resume].map(({ mock }) => mock.invocationCallOrder.at(-1)!);
  expect(start).toBeGreaterThan(open!);
  expect(screen.getByTestId("audio-player")).toBe(first);

  // Somebody looks again: the song goes on, and only the next one gets a player of its own.
  away = false;
  act(() => element.pause());
  expect(drawn.pause).toHaveBeenCalled();
  expect(screen.getByTestId("audio-player")).toBe(first);
  // A new load in the foreground takes its own number as the view's key, so React mounts another
  // player.
  play("https://server/song#3");
  expect(screen.getByTestId("audio-player")).not.toBe(first);
  expect(last().source).toEqual({ uri: "https://server/song#3" });
  unmount();
});

test("each source has a hidden player of its own, and an older one is no longer heard", async () => {
  const element = new NativeAudioElement();
  const heard: string[] = [];
  for (const name of ["play", "pause", "loadedmetadata", "canplay", "playing", "ended"] as const)
    element.addEventListener(name, () => heard.push(name));
  render(<NativeAudio element={element} nowPlaying={undefined} />);
  expect(screen.queryByTestId("audio-player")).toBeNull();

  act(() => {
    element.src = "https://server/song#1";
    void element.play();
  });
  // Its handlers stay bound to load 1, which matters once the source changes.
  const first = last();
  expect(first).toMatchObject({ paused: false, playInBackground: true, source: { uri: "https://server/song#1" } });
  tell(first, "onLoad", { duration: 90 });
  act(() => {
    element.currentTime = 30;
  });
  expect(drawn.seek).toHaveBeenCalledWith(30);

  act(() => {
    element.src = "https://server/song#2";
  });
  // The element is at load 2 by now, so these late events are dropped: the time stays 0, the
  // length stays unknown, and "ended" isn't heard. The one "pause" comes from setting the source.
  tell(first, "onEnd");
  tell(first, "onProgress", { currentTime: 50 });
  expect([element.currentTime, element.duration]).toEqual([0, Number.NaN]);
  expect(heard).toEqual(["play", "loadedmetadata", "canplay", "playing", "pause"]);

  // On the lock screen.
  tell(last(), "onPlaybackStateChanged", { isPlaying: true });
  expect(element.paused).toBe(false);
  tell(last(), "onPlaybackStateChanged", { isPlaying: false });
  // A stop reported in the foreground pauses only after a delay, in case the player is merely
  // buffering, so this has to wait.
  await waitFor(() => expect(element.paused).toBe(true));

  // Headphones are pulled out.
  act(() => void element.play());
  tell(last(), "onAudioBecomingNoisy");
  expect(element.paused).toBe(true);
  act(() => element.release());
  expect(screen.queryByTestId("audio-player")).toBeNull();
});
