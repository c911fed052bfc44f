/*
 * Shows the user's jobs as a row of cards. A job with a romId is looked up in the library, so that
 * gameActions can work with that copy; otherwise it gets the catalogue id with no rom.
 */
import { Row } from "../../../cards/row/Row";
import { useRouter } from "../../../navigation/Router";
import type { GameJob, RomGame } from "../../../source/contract/games";
import { GameCard } from "../tiles/GameCard";
import { gameActions } from "../tiles/gameActions";
import { hasFailed, jobBadge, jobLabel } from "../tiles/jobTexts";
import { factLine } from "./homeRules";

type JobsRowProps = { jobs: readonly GameJob[]; library: readonly RomGame[]; width: number };

/**
 * In these states a job without a figure counts as 0. In the others the card gets no progress,
 * even if the job has one.
 */
const HAS_PROGRESS = ["downloading", "importing"];

/** What the user has asked for, until it is here. */
export const JobsRow = ({ jobs, library, width }: JobsRowProps) => {
  const { navigate } = useRouter();
  // Has to stay below the hook, as hooks must run in the same order at each render.
  if (jobs.length === 0) return null;
  return (
    <Row title="On the way" itemWidth={width} testID="games-on-the-way">
      {jobs.map((job) => (
        <GameCard
          key={job.id}
          name={job.name}
          cover={job.cover}
          sub={factLine(job.platform.name, jobLabel(job))}
          badge={jobBadge(job)}
          width={width}
          progress={HAS_PROGRESS.includes(job.state) ? (job.progress ?? 0) : undefined}
          dim={hasFailed(job)}
          {...gameActions(navigate, {
            igdbId: job.igdbId,
            rom: job.romId ? library.find(({ id }) => id === job.romId) : undefined,
          })}
        />
      ))}
    </Row>
  );
};
