/*
 * Lets the user give anime its own audio and subtitle languages, and saves each choice at once
 * under its own setting.
 */
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { languages } from "../../../ui/forms/languages";
import { Select } from "../../../ui/forms/Select";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { TabProps } from "../TabProps";

/**
 * The empty value is a real choice: with it, anime follows the general languages.
 */
const CHOICES = [{ value: "", label: "Same as above" }, ...languages];

/**
 * Only a missing audio setting shows as Japanese, since ?? lets a saved empty string through. For
 * subtitles, missing and empty both show as Same as above.
 */
export const AnimeCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => (
  <Card title="Anime">
    <T size={14} color={colors.muted}>
      Anime can have its own languages. Japanese audio with subtitles in your language is the default, for sub over dub.
    </T>
    <KeyRow gap={14}>
      <Select
        inRow
        label="Anime audio"
        options={CHOICES}
        // An empty choice is one, too: without any, anime is heard in Japanese.
        value={settings.animeAudioLanguage ?? "Japanese"}
        onChange={(animeAudioLanguage) => save({ animeAudioLanguage })}
      />
      <Select
        inRow
        label="Anime subtitles"
        options={CHOICES}
        value={settings.animeSubtitleLanguage ?? ""}
        onChange={(animeSubtitleLanguage) => save({ animeSubtitleLanguage })}
      />
    </KeyRow>
  </Card>
);
