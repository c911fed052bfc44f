export type RemoteKeyEvent = {
  /** The key or gesture: "select", "longSelect", "menu", "left", "playPause", "0" … */
  eventType: string;
  /** 0 when the key goes down, 1 when it comes up, anything else where the platform doesn't tell. */
  eventKeyAction?: number;
};

export type RemoteKeyListener = (event: RemoteKeyEvent) => void;
