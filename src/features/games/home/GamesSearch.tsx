/*
 * Draws the search field, a select with every platform and a strip of chips for some of them. It
 * keeps no state of its own: text and system come in as props, and changes go out through onText
 * and onSystem. Select and chips set the same value, so a choice made in one shows in the other.
 */
import { StyleSheet } from "react-native";
import type { GamePlatform } from "../../../source/contract/games";
import { Field } from "../../../ui/forms/Field";
import { Select } from "../../../ui/forms/Select";
import { Keycap } from "../../../ui/kit/Keycap";
import { keyRim } from "../../../ui/kit/keyRim";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Scroller } from "../../../ui/scroll/Scroller";
import { chipSystems } from "./homeRules";

type GamesSearchProps = {
  text: string;
  onText: (text: string) => void;
  /**
   * While this is empty, neither the select nor the chips are drawn.
   */
  platforms: readonly GamePlatform[];
  /** Their room is kept until they come. */
  awaitsPlatforms: boolean;
  /**
   * Undefined stands for all systems: the select then shows its first option and the All chip is
   * lit.
   */
  system?: GamePlatform;
  /**
   * The select deals in strings, so its "19" is turned into 19 here, and its option for all
   * systems into undefined. Pressing the chip that is already selected gives undefined as well, so
   * a second press clears the choice.
   */
  onSystem: (id: number | undefined) => void;
};

/**
 * Used on phones alone, where the select has a line to itself. If it differs from the select's
 * real height, what is below shifts when the platforms arrive.
 */
const SELECT_HEIGHT = 53;
/**
 * Used in both layouts, as the chips have their own line in each.
 */
const CHIP_HEIGHT = 35;

/** Looks through the catalogue, of one system or of all. */
export const GamesSearch = ({ text, onText, platforms, awaitsPlatforms, system, onSystem }: GamesSearchProps) => {
  const { phone } = useLayout();
  // A system picked in the select may have no chip. Then no chip is lit, not even All, because
  // system is set.
  const chips = chipSystems(platforms);
  return (
    <Box style={styles.all}>
      <Box style={phone ? styles.column : styles.row}>
        <Box style={!phone && styles.field}>
          <Field
            label="Search games"
            icon="search"
            placeholder="Any game, any system"
            value={text}
            onChangeText={onText}
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="search"
          />
        </Box>
        {awaitsPlatforms && phone && <Skeleton width="100%" height={SELECT_HEIGHT} />}
        {platforms.length > 0 && (
          <Box style={!phone && styles.select}>
            <Select
              label="System"
              value={system ? String(system.id) : ""}
              options={[
                { value: "", label: "All systems" },
                ...platforms.map(({ id, name }) => ({ value: String(id), label: name })),
              ]}
              onChange={(id) => onSystem(id ? Number(id) : undefined)}
            />
          </Box>
        )}
      </Box>
      {awaitsPlatforms && <Skeleton width="100%" height={CHIP_HEIGHT} />}
      {chips.length > 0 && (
        <Scroller
          horizontal
          showsHorizontalScrollIndicator={false}
          style={[styles.scroller, keyRim.outside]}
          contentContainerStyle={[styles.chips, keyRim.inside]}
        >
          <Keycap size="sm" label="All" selected={!system} onPress={() => onSystem(undefined)} />
          {chips.map(({ id, name, short }) => (
            <Keycap
              key={id}
              size="sm"
              label={short ?? name}
              selected={system?.id === id}
              onPress={() => onSystem(system?.id === id ? undefined : id)}
            />
          ))}
        </Scroller>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  all: { gap: 14 },
  column: { gap: 14 },
  row: { flexDirection: "row", gap: 16 },
  field: { flexGrow: 1, flexShrink: 1, maxWidth: 520 },
  // On one line with the box of the field, which has its label above; an open list reaches down from there.
  select: { width: 300, marginTop: 20 },
  scroller: { flexGrow: 0 },
  chips: { gap: 8 },
});
