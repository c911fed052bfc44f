import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { languages } from "../../../ui/forms/languages";
import { Select } from "../../../ui/forms/Select";
import { subtitleModes } from "../../../ui/forms/subtitleModes";
import { Segmented } from "../../../ui/kit/Segmented";
import type { TabProps } from "../TabProps";

export const LanguagesCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => (
  <Card title="Languages">
    <KeyRow gap={14}>
      <Select
        inRow
        label="Audio language"
        options={languages}
        value={settings.audioLanguage}
        onChange={(audioLanguage) => save({ audioLanguage })}
      />
      <Select
        inRow
        label="Subtitle language"
        options={languages}
        value={settings.subtitleLanguage}
        onChange={(subtitleLanguage) => save({ subtitleLanguage })}
      />
    </KeyRow>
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
