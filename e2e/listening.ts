import type { BrowserContext, Page } from "@playwright/test";

type Heard = { song: string; sec: number; playing: boolean };

/** Lets a test read what a page's own player does: it stands nowhere in the page. Call it before the page opens. */
export const listenIn = (context: BrowserContext) =>
  context.addInitScript(() => {
    window.Audio = class extends Audio {
      constructor(source?: string) {
        super(source);
        Object.assign(window, { heardAudio: this });
      }
    };
    const keys: Record<string, unknown> = {};
    const { mediaSession } = navigator;
    const listen = mediaSession.setActionHandler.bind(mediaSession);
    mediaSession.setActionHandler = (action, handler) => {
      keys[action] = handler;
      listen(action, handler);
    };
    const show = mediaSession.setPositionState.bind(mediaSession);
    mediaSession.setPositionState = (place) => {
      Object.assign(window, { shownPlace: place });
      show(place);
    };
    Object.assign(window, { mediaKeys: keys });
  });

/** The end of its address tells which song it is, also where it was fetched before its turn. */
export const heard = (page: Page): Promise<Heard> =>
  page.evaluate(() => {
    const { heardAudio: audio } = window as unknown as { heardAudio?: HTMLAudioElement };
    const song = /#(\w+)/.exec(audio?.src ?? "")?.[1] ?? "";
    return { song, sec: audio?.currentTime ?? 0, playing: audio?.paused === false && audio.readyState > 2 };
  });

/** Presses a key of the system or a headset, as the browser hands it on. */
export const pressMediaKey = (page: Page, action: MediaSessionAction, seekTime?: number) =>
  page.evaluate(
    ([action, seekTime]) => {
      const { mediaKeys } = window as unknown as { mediaKeys: Record<string, MediaSessionActionHandler | null> };
      mediaKeys[action]?.({ action, seekTime });
    },
    [action, seekTime] as const,
  );

/** What the system shows of a page's song on a lock screen. */
export const shownBySystem = (page: Page) =>
  page.evaluate(() => {
    const { shownPlace } = window as unknown as { shownPlace?: MediaPositionState };
    const { metadata, playbackState } = navigator.mediaSession;
    return { title: metadata?.title, playbackState, ...shownPlace };
  });
