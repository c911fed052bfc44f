// The part of the published web sender that the app uses.

type WebCastSession = {
  /**
   * `modelName` is unknown here, so whoever reads it has to check for a string first.
   */
  getCastDevice(): { friendlyName?: string; modelName?: unknown };
  /** Answers an error's code, or nothing. */
  loadMedia(request: object): Promise<string | null | undefined>;
};

type CastContext = {
  setOptions(options: { receiverApplicationId: string; autoJoinPolicy: string }): void;
  getCastState(): string;
  /**
   * Null without a session. One that is ending may still be answered, which is why `createWebCast`
   * keeps a flag of its own.
   */
  getCurrentSession(): WebCastSession | null;
  requestSession(): Promise<unknown>;
  /**
   * With `true` the receiver's app is stopped too, instead of the page merely leaving the session.
   */
  endCurrentSession(stopCasting: boolean): void;
  addEventListener(type: string, listener: (event: { sessionState?: string }) => void): void;
};

/**
 * Both a view of the receiver and the place for wishes: the sender updates the fields, while a
 * `currentTime` or `volumeLevel` written by the app is sent only by the controller's `seek` or
 * `setVolumeLevel`.
 */
export type RemotePlayer = {
  currentTime?: unknown;
  duration?: unknown;
  isPaused?: boolean;
  isMediaLoaded?: boolean;
  /**
   * From 0 to 1, unlike the 0 to 100 of `CastStatus`.
   */
  volumeLevel?: number;
  mediaInfo?: { customData?: unknown } | null;
};

export type RemotePlayerController = {
  playOrPause(): void;
  seek(): void;
  setVolumeLevel(): void;
  addEventListener(type: string, listener: () => void): void;
};

/**
 * Any field name passes, so the compiler doesn't catch a misspelt one.
 */
type Fields = Record<string, unknown>;

export type CastFramework = {
  CastContext: { getInstance(): CastContext };
  CastContextEventType: { CAST_STATE_CHANGED: string; SESSION_STATE_CHANGED: string };
  CastState: { NO_DEVICES_AVAILABLE: string };
  SessionState: { SESSION_ENDING: string; SESSION_ENDED: string };
  RemotePlayer: new () => RemotePlayer;
  RemotePlayerController: new (player: RemotePlayer) => RemotePlayerController;
  RemotePlayerEventType: { ANY_CHANGE: string };
};

export type ChromeCast = {
  AutoJoinPolicy: { ORIGIN_SCOPED: string };
  media: {
    DEFAULT_MEDIA_RECEIVER_APP_ID: string;
    MediaInfo: new (contentId: string, contentType: string) => Fields;
    GenericMediaMetadata: new () => Fields;
    LoadRequest: new (info: Fields) => Fields;
    /**
     * The id has to be unique within a load, since `activeTrackIds` refers to it.
     */
    Track: new (id: number, type: string) => Fields;
    StreamType: { BUFFERED: string };
    TrackType: { TEXT: string };
    TextTrackType: { SUBTITLES: string };
    HlsSegmentFormat?: { FMP4: string };
    HlsVideoSegmentFormat?: { FMP4: string };
  };
  Image: new (url: string) => object;
};

/** What the sender puts into the page, and what it calls when it is there. */
export type SenderPage = {
  chrome?: { cast?: ChromeCast };
  cast?: { framework?: CastFramework };
  /**
   * The sender looks for exactly this name, so it can't be renamed.
   */
  __onGCastApiAvailable?: (available: boolean) => void;
};
