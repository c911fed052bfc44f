import { createSignal } from "../lib/createSignal";

/** "started" whenever a video or game begins or goes on, "ended" when it ends or is closed. */
type PlaybackNotice = "started" | "ended";

const notices = createSignal<PlaybackNotice>();

/** Hears what this device plays, for what has to keep out of its way. */
export const onPlayback = notices.listen;

export const reportPlayback = notices.tell;
