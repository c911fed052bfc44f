/*
 * Splits the audio and subtitle language choices between two cards, by the names in own. A name in
 * own gets its select in OwnLanguagesCard, and the others stay in LanguagesCard beside the
 * subtitle mode. Both cards draw through Selects and have to be given the same own, or a language
 * could show up twice or not at all.
 */
import type { OwnLanguage } from "../../../source/contract/settings";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { languages } from "../../../ui/forms/languages";
import { Select } from "../../../ui/forms/Select";
import { subtitleModes } from "../../../ui/forms/subtitleModes";
import { Segmented } from "../../../ui/kit/Segmented";
import type { TabProps } from "../TabProps";

const LABELS: Readonly<Record<OwnLanguage, string>> = {
  audioLanguage: "Audio language",
  subtitleLanguage: "Subtitle language",
};
/**
 * Sets the order of the selects in LanguagesCard.
 */
const ALL = ["audioLanguage", "subtitleLanguage"] as const;

type LanguagesProps = Pick<TabProps, "settings" | "save"> & { own: readonly OwnLanguage[] };

/**
 * An empty list draws nothing, so no empty row is left behind. The computed key saves just the one
 * language that changed.
 */
const Selects = ({ names, settings, save }: Omit<LanguagesProps, "own"> & { names: readonly OwnLanguage[] }) =>
  names.length > 0 && (
    <KeyRow gap={14}>
      {names.map((name) => (
        <Select
          key={name}
          inRow
          label={LABELS[name]}
          options={languages}
          value={settings[name]}
          onChange={(language) => save({ [name]: language })}
        />
      ))}
    </KeyRow>
  );

/** The languages that the administrator has left to the user, where the others are locked. */
export const OwnLanguagesCard = ({ own, ...props }: LanguagesProps) =>
  own.length > 0 && (
    <Card title="Your languages">
      <Selects names={own} {...props} />
    </Card>
  );

/**
 * With only audioLanguage in own, the filter leaves subtitleLanguage here. With both in own, the
 * subtitle mode is all that remains.
 */
export const LanguagesCard = ({ own, settings, save }: LanguagesProps) => (
  <Card title="Languages">
    <Selects names={ALL.filter((name) => !own.includes(name))} settings={settings} save={save} />
    <Labeled label="Show subtitles" inRow={false}>
      <Segmented
        label="Show subtitles"
        options={subtitleModes}
        value={settings.subtitleMode}
        onChange={(subtitleMode) => save({ subtitleMode })}
      />
    </Labeled>
  </Card>
);
