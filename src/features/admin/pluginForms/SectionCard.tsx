/*
 * Frames one section as a card and ties its form to the server. SectionForm calls `send` with the
 * changed values; the plugins in the reply go up to the parent, the errors go back to the form.
 * The card that a link names also scrolls itself into view.
 */
import { useEffect, useRef } from "react";
import { View } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { PluginSettingsEntry, PluginSettingsSection } from "../../../source/contract/pluginSettings";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { T } from "../../../ui/primitives/T";
import { useScrollTo } from "../../../ui/scroll/useScrollTo";
import { colors } from "../../../ui/theme/tokens";
import { SectionForm } from "./SectionForm";
import type { SendChanges } from "./useSectionDraft";

/** By then, the page has its height. */
const SETTLE_MS = 150;

/** Brings what a link names to the top of the view, at each visit. */
const useScrollToLinked = (isLinked: boolean) => {
  const { route } = useRouter();
  const place = useRef<View>(null);
  const scrollTo = useScrollTo();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit to the link counts
  useEffect(() => {
    if (!isLinked) return;
    // The ref is read when the timer fires, not when it is set. Cleanup cancels a waiting scroll,
    // so an earlier visit can't move the page after the route has changed or the card is gone.
    const timer = setTimeout(() => scrollTo(place.current, "start"), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [isLinked, route, scrollTo]);
  return place;
};

type SectionCardProps = {
  plugin: string;
  section: PluginSettingsSection;
  isLinked: boolean;
  onSaved: (plugins: PluginSettingsEntry[]) => void;
};

/** One group of a plugin's settings, saved by itself. */
export const SectionCard = ({ plugin, section, isLinked, onSaved }: SectionCardProps) => {
  const source = useSource();
  const place = useScrollToLinked(isLinked);
  const { id, title, help } = section;

  const send: SendChanges = async (changes) => {
    const { plugins, errors } = await source.savePluginSettings(plugin, changes);
    // Has to come before the return, since SendChanges promises the form that the section is up to
    // date once the answer arrives. A refusal without plugins leaves the list alone. A request
    // that throws passes through to the form's `save`, which turns it into a message.
    if (plugins) onSaved(plugins);
    return errors;
  };

  return (
    <View ref={place} testID={`admin-settings-section-${id}`}>
      <Card title={title}>
        {help && (
          <T size={13} color={colors.muted}>
            {help}
          </T>
        )}
        <SectionForm section={section} send={send} />
      </Card>
    </View>
  );
};
