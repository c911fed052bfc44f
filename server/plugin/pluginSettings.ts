import type { PluginSettingsEntry, PluginSettingsField } from "../../src/source/contract/pluginSettings";
import { PLUGIN_VERSION } from "./version";

type Values = Map<string, unknown>;

type Setting = PluginSettingsField & {
  /** Says what is wrong with a new value. */
  refuse?: (value: unknown) => string | undefined;
};

const whole = (min: number, max: number) => (value: unknown) =>
  Number.isInteger(value) && Number(value) >= min && Number(value) <= max
    ? undefined
    : `Enter a whole number from ${min} to ${max}.`;

const address = (value: unknown) =>
  value === "" || URL.canParse(String(value)) ? undefined : "Enter a whole address, such as https://media.example.org.";

type Section = Omit<PluginSettingsEntry["sections"][number], "fields"> & { fields: Setting[] };

const SECTIONS: readonly Section[] = [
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
        refuse: whole(1, 48),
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
        refuse: address,
      },
      { key: "requestsKey", label: "API key", type: "secret", set: true, maxLength: 200, help: "Never shown again." },
      { key: "blocked", label: "Never fetch", type: "lines", value: "", help: "One word a line." },
    ],
  },
];

const FIELDS = SECTIONS.flatMap(({ fields }) => fields);

export const startSettings = (): Values => new Map(FIELDS.map(({ key, value, set }) => [key, value ?? set]));

const shown = (values: Values, { refuse: _, ...field }: Setting): PluginSettingsField =>
  field.type === "secret"
    ? { ...field, set: values.get(field.key) === true }
    : { ...field, value: values.get(field.key) };

export const settingsDocument = (values: Values): { plugins: PluginSettingsEntry[] } => ({
  plugins: [
    {
      plugin: "companion",
      name: "Velmoria Companion",
      version: PLUGIN_VERSION,
      sections: SECTIONS.map((section) => ({
        ...section,
        fields: section.fields.map((field) => shown(values, field)),
      })),
    },
  ],
});

/** Takes all changes or none; answers what is wrong with them, by field. */
export const changeSettings = (values: Values, changes: Record<string, unknown>) => {
  const errors: Record<string, string> = {};
  for (const [key, value] of Object.entries(changes)) {
    const field = FIELDS.find((one) => one.key === key);
    const error = field ? field.refuse?.(value) : "There is no such setting.";
    if (error) errors[key] = error;
  }
  if (Object.keys(errors).length > 0) return errors;
  for (const [key, value] of Object.entries(changes)) {
    const isSecret = FIELDS.some((field) => field.key === key && field.type === "secret");
    values.set(key, isSecret ? value !== null : value);
  }
  return undefined;
};
