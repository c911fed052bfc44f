/*
 * Holds the companion plugin's settings and the rules for changing them. The sections describe
 * each field together with its value, so one structure serves as form, store and reply. A change
 * is checked against the current sections first and, if nothing is wrong, replaces them as a
 * whole; the caller then builds the document anew from the same settings object.
 */
import { changeErrors, withChanges } from "../../src/demo/administration/plugins/settingChanges";
import type { PluginSettingsEntry, PluginSettingsSection } from "../../src/source/contract/pluginSettings";
import { PLUGIN_VERSION } from "./version";

/**
 * These are starting values. The secret field has a set flag in place of a value, so the document
 * can say that a key exists without containing it.
 */
const SECTIONS: readonly PluginSettingsSection[] = [
  {
    id: "rows",
    title: "Home rows",
    tab: "Home",
    help: "What everybody's home page is made of, beside their own rows.",
    fields: [
      { key: "discovery", label: "Rows to discover", type: "toggle", value: true },
      {
        key: "region",
        label: "Popular in",
        type: "choice",
        value: "US",
        options: ["US", "CA", "GB"],
        optionLabels: { US: "United States", CA: "Canada", GB: "United Kingdom" },
        help: "Decides what counts as popular.",
      },
      {
        key: "refreshHours",
        label: "Made anew every",
        type: "number",
        unit: "hours",
        value: 6,
        min: 1,
        max: 48,
      },
    ],
  },
  {
    id: "cache",
    title: "Page cache",
    tab: "Home",
    fields: [
      {
        key: "cacheStore",
        label: "Keep pages",
        type: "choice",
        value: "memory",
        options: ["memory", "disk"],
        optionLabels: { memory: "In memory", disk: "On disk" },
        needsRestart: true,
      },
    ],
  },
  {
    id: "requests",
    title: "Requests",
    tab: "Requests",
    help: "People ask for what the server lacks, and follow it until it plays.",
    fields: [
      {
        key: "requestsUrl",
        label: "Request service",
        type: "url",
        value: "http://requests.local:5055",
        maxLength: 300,
      },
      { key: "requestsKey", label: "API key", type: "secret", set: true, maxLength: 200, help: "Never shown again." },
      { key: "blocked", label: "Never fetch", type: "lines", value: "", help: "One word a line." },
    ],
  },
];

/**
 * A new object and list for each call, so that replacing the sections of one leaves SECTIONS and
 * the others alone. The section objects themselves are shared.
 */
export const startSettings = () => ({ sections: [...SECTIONS] });

type Settings = ReturnType<typeof startSettings>;

export const settingsDocument = ({ sections }: Settings): { plugins: PluginSettingsEntry[] } => ({
  plugins: [{ plugin: "companion", name: "Velmoria Companion", version: PLUGIN_VERSION, sections }],
});

/**
 * Leaving the address out or emptying it is fine. Otherwise it must parse without a base:
 * "media.example.org" fails for lack of a scheme.
 */
const addressError = ({ requestsUrl = "" }: Record<string, unknown>) =>
  requestsUrl === "" || URL.canParse(String(requestsUrl))
    ? undefined
    : { requestsUrl: "Enter a whole address, such as https://media.example.org." };

/** Takes all changes or none; answers what is wrong with them, by field. */
export const changeSettings = (settings: Settings, changes: Record<string, unknown>) => {
  // The address is checked only once the general check finds nothing, so the two kinds of error
  // don't arrive together.
  const errors = changeErrors(settings.sections, changes) ?? addressError(changes);
  // Assigned on the object passed in, because the caller keeps that object and reads it again.
  if (!errors) settings.sections = withChanges(settings.sections, changes);
  return errors;
};
