/** What the server's plugins add to the app: tabs for administrators, and actions. */
export type ExtensionTabSpec = {
  id: string;
  title: string;
  /** Where the tab's content is read. */
  source: string;
  view: "list" | "tiles";
  filters: { id: string; label: string }[];
  /** The tab is read again this often; never when it is absent. */
  pollSeconds?: number;
  defaultFilter?: string;
  badge?: string;
};

export type ExtensionTone = "ok" | "warn" | "bad";

export type ExtensionTile = { label: string; value: string; sub?: string; tone?: ExtensionTone };

export type ExtensionRow = {
  id: string;
  title: string;
  meta?: string;
  led?: ExtensionTone | "off";
  chips: string[];
  /** In percent. */
  progress?: number;
  image?: string;
  note?: string;
  actions: (CallAction | OpenAction)[];
};

export type ExtensionContent = { tiles: ExtensionTile[]; rows: ExtensionRow[]; empty?: string };

type ActionBody = Record<string, unknown>;

/** Asks the plugin to do something. */
export type CallAction = {
  kind: "call";
  id: string;
  label: string;
  endpoint: string;
  body: ActionBody;
  /** Asked before the call. */
  confirm?: string;
  tone?: "primary" | "danger";
};

/** Leads to a page of the app. */
export type OpenAction = {
  kind: "open";
  id: string;
  label: string;
  route: { name: "game-title" | "title"; id: string };
};

/** Fetches a file. */
export type FileAction = {
  kind: "file";
  id: string;
  label: string;
  file: string;
  body: ActionBody;
  note?: string;
  sizeBytes?: number;
  disabled?: true;
};

export type ExtensionAction = CallAction | OpenAction | FileAction;

export type ActionResult = { ok: boolean; message: string };

export type FileTicket = { ok: true; message: string; url: string; name?: string } | { ok: false; message: string };

export type ExtensionOperations = {
  /** Empty also when the server can't say. */
  getExtensions(): Promise<ExtensionTabSpec[]>;
  /** Fails with a sentence for the screen. */
  getExtensionView(source: string, filter?: string): Promise<ExtensionContent>;
  runExtensionAction(action: Pick<CallAction, "endpoint" | "body">): Promise<ActionResult>;
  fileTicket(file: string, body: ActionBody): Promise<FileTicket>;
};

declare module "./Source" {
  interface Source extends ExtensionOperations {}
}
