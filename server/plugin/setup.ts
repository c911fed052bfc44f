/*
 * Serves administrators the setup state of a fixed list of features, and lets them change it. The
 * map from `settings(state)` holds two kinds of entries side by side: a feature's key with whether
 * it is on, and a form field's key with what was entered. `described` turns a feature and that map
 * into a status, a reason and the fixes on offer. A POST writes to the map before it describes the
 * feature, so its reply already shows the change.
 */
import type { PluginSettingsField } from "../../src/source/contract/pluginSettings";
import type { FormFix, SetupFeature, ToggleFix } from "../../src/source/contract/serverSetup";
import { createMemory } from "../createMemory";
import { bodyOf } from "../request/authorization";
import { Failure, notFound } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";

type Feature = {
  key: string;
  title?: string;
  plugin?: string;
  /** What it says while it works, and while it lacks something or is turned off. */
  works: string;
  lacks?: string;
  /** A switch with this label. */
  toggle?: string;
  form?: Pick<FormFix, "title" | "help"> & {
    fields: PluginSettingsField[];
    /**
     * Gets the value as a text, empty for null; a returned text is the problem to show, and
     * undefined accepts the value.
     */
    refuse?: (value: string) => string | undefined;
  };
  isOn?: boolean;
};

/**
 * The value has to parse without a base, so an empty text or a bare path is refused.
 */
const address = (value: string) =>
  URL.canParse(value) ? undefined : "Enter a whole address, such as http://romm.local:8080.";

const FEATURES: readonly Feature[] = [
  { key: "discoveryRows", works: "4 rows, made anew every 6 hours.", toggle: "Discovery rows", isOn: true },
  { key: "skipSegments", works: "Found in 31 episodes.", isOn: true },
  { key: "seekPreviews", works: "Made while nobody watches.", toggle: "Seek previews", isOn: true },
  { key: "progressiveSubtitles", works: "Text tracks come first.", isOn: true },
  {
    key: "upcoming",
    works: "Dates from TMDB.",
    lacks: "Needs a TMDB key.",
    form: {
      title: "Release dates",
      help: "A key is free, and made in a minute on themoviedb.org.",
      fields: [{ key: "tmdbKey", label: "TMDB key", type: "secret", set: false, maxLength: 64 }],
      refuse: (value) => (value.length < 8 ? "TMDB doesn't know this key." : undefined),
    },
  },
  { key: "memberTv", works: "Members add services themselves.", toggle: "Member TV services", isOn: true },
  {
    key: "games",
    works: "RomM is connected.",
    lacks: "No game files yet.",
    form: {
      title: "RomM",
      fields: [{ key: "rommUrl", label: "Address", type: "url", value: "", maxLength: 300 }],
      refuse: address,
    },
  },
  { key: "requests", works: "Radarr and Sonarr answer.", isOn: true },
  { key: "usageCounts", works: "Kept for 90 days.", lacks: "Turned off.", toggle: "Usage counts", isOn: true },
  { key: "trailers", title: "Local trailers", plugin: "trailers", works: "12 trailers.", isOn: true },
];

/**
 * Feature keys and field keys share this map, so no field may be named like a feature. Field keys
 * are missing until a form is saved.
 */
const settings = createMemory(() => new Map<string, unknown>(FEATURES.map(({ key, isOn = false }) => [key, isOn])));

/** What is entered in a form is kept beside whether its feature works. */
const described = (
  { key, title, plugin, works, lacks = "Turned off.", toggle, form }: Feature,
  held: Map<string, unknown>,
) => {
  const isOn = held.get(key) === true;
  const fixes: (ToggleFix | FormFix)[] = [];
  if (toggle) fixes.push({ type: "toggle", key: "enabled", label: toggle, value: isOn });
  if (form) {
    // `refuse` is a function and has no place in a JSON reply, so it is taken out before the rest
    // is spread.
    const { refuse: _, fields, ...texts } = form;
    // A secret's value stays out of the reply, which tells only through `set` whether the feature
    // is on. Other fields show what was entered, or else their default.
    const shown = fields.map((field) =>
      field.type === "secret" ? { ...field, set: isOn } : { ...field, value: held.get(field.key) ?? field.value },
    );
    fixes.push({ type: "form", section: key, ...texts, fields: shown });
  }
  // A feature that is off counts as "off" only if it has a switch: `seekPreviews` becomes "off",
  // while `games` has just a form and becomes "needs-setup".
  const status = isOn ? "ready" : toggle ? "off" : "needs-setup";
  return { key, title, plugin, status, reason: isOn ? works : lacks, fixes } satisfies SetupFeature;
};

/** How the companion plugin's features are set up on this server. */
export const addSetup = ({ app, state }: Server) => {
  // The check reads `request.session`, which the onRequest hook has filled in by the time a
  // preHandler runs.
  const route = { config: { feature: "adminPanel" }, preHandler: forAdministrators } as const;

  app.get("/Velmoria/Setup", route, async () => ({
    features: FEATURES.map((feature) => described(feature, settings(state))),
  }));

  app.post("/Velmoria/Setup/:key", route, async (request) => {
    const { key } = request.params as { key: string };
    const feature = FEATURES.find((one) => one.key === key);
    if (!feature) throw notFound();
    const held = settings(state);
    const changes = Object.entries((bodyOf(request).value("changes") ?? {}) as Record<string, unknown>);
    for (const [name, value] of changes) {
      if (name === "enabled") {
        // Only the boolean true turns a feature on; the text "true" turns it off.
        held.set(key, value === true);
        continue;
      }
      const problem = feature.form?.refuse?.(String(value ?? ""));
      if (problem) throw new Failure(400, { errors: { [name]: problem } });
      held.set(name, value);
      // An accepted form value also turns its feature on: a `tmdbKey` of 8 characters moves
      // `upcoming` from "needs-setup" to "ready".
      held.set(key, true);
    }
    return { feature: described(feature, held) };
  });
};
