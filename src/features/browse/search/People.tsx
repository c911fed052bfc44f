/*
 * Shows the people a search found, either as one titled row or as a wrapping grid, with the same
 * cards in both.
 */
import { StyleSheet } from "react-native";
import { Row } from "../../../cards/row/Row";
import type { Person } from "../../../source/contract/titles";
import { useGrid, useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { PersonCard } from "./PersonCard";

type PeopleProps = { people: readonly Person[] };

/**
 * Shared by the row and the grid, so a portrait has the same size in both.
 */
const usePortraitSize = () => {
  const { phone } = useLayout();
  return phone ? 96 : 130;
};

export const PeopleRow = ({ people }: PeopleProps) => {
  const size = usePortraitSize();
  // Without this an empty result would leave a heading that reads "People · 0".
  if (people.length === 0) return null;
  return (
    <Row title={`People · ${people.length}`} itemWidth={size} testID="search-people">
      {people.map((person) => (
        <PersonCard key={person.id} person={person} size={size} />
      ))}
    </Row>
  );
};

/**
 * Has no such check: with nobody to show, it draws an empty box.
 */
export const PeopleGrid = ({ people }: PeopleProps) => {
  const size = usePortraitSize();
  const { gap, inset } = useGrid();
  return (
    <Box style={[styles.grid, { gap, marginHorizontal: inset }]}>
      {people.map((person) => (
        <PersonCard key={person.id} person={person} size={size} />
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({ grid: { flexDirection: "row", flexWrap: "wrap" } });
