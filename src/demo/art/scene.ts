import type { Canvas } from "./canvas";

type Scene = (c: Canvas) => string;

/** The pictures of one title, by file name without its extension. */
export type World = Readonly<Record<string, Scene>>;
