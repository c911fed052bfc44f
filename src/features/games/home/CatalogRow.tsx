/*
 * Fetches one row of the catalogue by its spec and draws it as a titled row of cards, with a
 * skeleton in its place until there is a first answer.
 */
import { Row } from "../../../cards/row/Row";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import type { GameJob, RomGame } from "../../../source/contract/games";
import { useQuery } from "../../../source/query/useQuery";
import { CatalogCard } from "./CatalogCard";
import { browseQuery } from "./gameQueries";
import type { CatalogRowSpec } from "./homeRules";

type CatalogRowProps = {
  row: CatalogRowSpec;
  width: number;
  jobs: readonly GameJob[];
  library: readonly RomGame[];
};

export const CatalogRow = ({ row, width, jobs, library }: CatalogRowProps) => {
  const { data: games, loading } = useQuery(browseQuery(row));
  // Games already held stay up during a reload. For a width of 170 the skeleton is 238 high.
  if (!games && loading) return <RowSkeleton itemWidth={width} itemHeight={Math.round(width * 1.4)} />;
  // A failed query and an empty answer end alike: the row is left out, title and all.
  if (!games?.length) return null;
  return (
    <Row title={row.title} itemWidth={width}>
      {games.map((game) => (
        <CatalogCard key={game.id} game={game} width={width} jobs={jobs} library={library} />
      ))}
    </Row>
  );
};
