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
  });

/** The song's address tells which one it is. */
export const heard = (page: Page): Promise<Heard> =>
  page.evaluate(() => {
    const { heardAudio: audio } = window as unknown as { heardAudio?: HTMLAudioElement };
    const song = /Audio\/(\w+)/i.exec(decodeURIComponent(audio?.src ?? ""))?.[1] ?? "";
    return { song, sec: audio?.currentTime ?? 0, playing: audio?.paused === false && audio.readyState > 2 };
  });
