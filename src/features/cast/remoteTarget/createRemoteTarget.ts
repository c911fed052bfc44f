import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { createSignal } from "../../../lib/createSignal";
import { asText } from "../../../lib/valueReaders";
import type { LatestTab } from "../../../platform/createLatestTab";
import type { TabLocks } from "../../../platform/tabLocks";
import type { RemoteCommand, RemoteTarget, SentMedia } from "../../../source/contract/cast";
import { COMMAND_MESSAGES, toCommand } from "./toCommand";

export const TARGET_CAPABILITIES = {
  PlayableMediaTypes: ["Video", "Audio"],
  SupportsMediaControl: true,
  SupportedCommands: [
    "SetVolume",
    "Mute",
    "Unmute",
    "ToggleMute",
    "SetAudioStreamIndex",
    "SetSubtitleStreamIndex",
    "DisplayMessage",
  ],
};

export type RemoteTargetDeps = {
  socket: {
    subscribe(types: string[], handler: (message: SocketMessage) => void): () => void;
    hold(): () => void;
    onConnected(listener: () => void): () => void;
  };
  client(): Pick<JellyfinClient, "reportCapabilities" | "getUsers" | "getItem">;
  userId(): string | null;
  deviceId(): string;
  onClientRebuilt(listener: () => void): unknown;
  /** Absent where there are no tabs, or where the browser has none for them. */
  locks?: TabLocks;
  /** Without locks, this tab has the connection: the server tells a device's commands to one alone. */
  latestTab: LatestTab;
};

/** One period in which the device serves, or waits for another tab to end. */
type TargetTerm = { acting(): boolean; end(): void };

const lockName = (deviceId: string) => `velmoria-remote-target:${deviceId}`;

const plainId = (id: unknown) => asText(id).replaceAll("-", "").toLowerCase();

/** Messages that administrators write to a device come in the server's own name. */
const isFromServer = (id: string) => /^0+$/.test(id);

export const createRemoteTarget = ({
  socket,
  client,
  userId,
  deviceId,
  onClientRebuilt,
  locks,
  latestTab,
}: RemoteTargetDeps): RemoteTarget => {
  const commands = createSignal<RemoteCommand>();
  let term: TargetTerm | undefined;
  /** Holding the connection may build the client, which is no reason to start over. */
  let serving = false;

  /** Answers how to stop. */
  const serve = () => {
    serving = true;
    let release: () => void;
    try {
      release = socket.hold();
    } finally {
      serving = false;
    }
    // A server that was restarted has forgotten what its devices can do.
    const stopReporting = socket.onConnected(() => {
      client()
        .reportCapabilities(TARGET_CAPABILITIES)
        .catch(() => {});
    });
    return () => {
      stopReporting();
      release();
    };
  };

  const beginAlone = (): TargetTerm => {
    let unserve: (() => void) | undefined;
    const stop = () => {
      unserve?.();
      unserve = undefined;
    };
    const follow = () => {
      if (latestTab.isLatest()) unserve ??= serve();
      else stop();
    };
    const stopFollowing = latestTab.onChange(follow);
    follow();
    return {
      acting: () => unserve !== undefined,
      end() {
        stopFollowing();
        stop();
      },
    };
  };

  /** Of all tabs, the one that has the lock acts; the next takes over when it closes. */
  const beginInLine = (tabs: TabLocks): TargetTerm => {
    const waiting = new AbortController();
    let unserve: (() => void) | undefined;
    let giveBack = () => {};
    const held = new Promise<void>((resolve) => {
      giveBack = resolve;
    });
    tabs
      .request(lockName(deviceId()), { signal: waiting.signal }, () => {
        if (waiting.signal.aborted) return;
        unserve = serve();
        return held;
      })
      .catch(() => {});
    return {
      acting: () => unserve !== undefined,
      end() {
        waiting.abort();
        giveBack();
        unserve?.();
        unserve = undefined;
      },
    };
  };

  const begin = () => {
    term = locks ? beginInLine(locks) : beginAlone();
  };

  /** The server says whose command it is, but not what they may do. */
  const isAdministrator = async (id: string) => {
    const users = await client()
      .getUsers()
      .catch(() => []);
    return users.some((user) => plainId(user.Id) === id && user.Policy?.IsAdministrator === true);
  };

  /** Films, songs and channels have players of their own. */
  const lookUp = async (itemId: string): Promise<Pick<SentMedia, "kind" | "specialsId">> => {
    const item = await client()
      .getItem(itemId, userId() ?? "")
      .catch(() => undefined);
    if (item?.Type === "TvChannel") return { kind: "playChannel" };
    if (item?.MediaType === "Audio") return { kind: "playAudio" };
    return { kind: "play", ...(item?.ParentIndexNumber === 0 && { specialsId: item.SeasonId }) };
  };

  socket.subscribe(COMMAND_MESSAGES, async (message) => {
    if (!term?.acting()) return;
    const command = toCommand(message);
    if (!command) return;
    // The server passes on what anybody sends who knows this session's id.
    const sender = plainId((message.Data as { ControllingUserId?: unknown } | undefined)?.ControllingUserId);
    const isOwn = sender !== "" && sender === plainId(userId());
    if (isOwn && command.kind === "play") return commands.tell({ ...command, ...(await lookUp(command.itemId)) });
    if (isOwn || (command.kind === "message" && isFromServer(sender))) return commands.tell(command);
    // Administrators can end what anybody plays, and do no more to other people's devices.
    if (command.kind === "stop" && sender && (await isAdministrator(sender)) && term?.acting()) commands.tell(command);
  });

  onClientRebuilt(() => {
    if (!term || serving) return;
    term.end();
    begin();
  });

  return {
    start() {
      if (!term) begin();
      let stopped = false;
      return () => {
        if (stopped) return;
        stopped = true;
        term?.end();
        term = undefined;
      };
    },
    onCommand: commands.listen,
  };
};
