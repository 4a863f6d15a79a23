using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.tournaments;
using vantrel.server.conversations.tournaments.older;
using vantrel.server.economy.ledger;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.storage;

namespace vantrel.server.tournaments;

/// <summary>Gives players what their runs have won: for their wins at once, and for their rank once nobody's can change any more.</summary>
internal sealed class PrizeGiving(Database database, TournamentRuns runs, BegunTournaments begun, LocalServer server)
{
    private DateTimeOffset now => server.Time.GetUtcNow();

    private Tournaments tournaments => server.Tournaments;

    /// <summary>
    /// Gives the player what a run has won. The answer waits until they have seen it, as the line can break on its way. Asked for again it is the
    /// same, and nothing more.
    /// </summary>
    /// <param name="session">The player's.</param>
    /// <param name="run">Their run.</param>
    /// <param name="isForRank">Whether it is about their rank instead of their wins.</param>
    /// <param name="answer">Tells of it.</param>
    /// <exception cref="RefusedException">The run goes on. Its wins would bring nothing any more.</exception>
    public void Take(Session session, TournamentRun run, bool isForRank, Func<Reward[], Offer> answer)
    {
        if (run.IsActive)
        {
            throw new RefusedException("tournament.error.invalid_entry");
        }

        var account = session.Account!;
        run = withPrizesThatThereAre(account, run);
        var rewards = isForRank ? run.RankPrizes : run.Prizes;
        var told = answer(rewards);

        if (rewards.Length > 0)
        {
            if (!grant(account, run, isForRank, rewards, told).IsRepeated)
            {
                return;
            }
        }
        else if (!isForRank)
        {
            TournamentRuns.Change(account, run, static one => one with { HasTakenPrizes = true });
        }

        session.Send(told);
    }

    /// <summary>Gives the player what a run has won, and has them see it once.</summary>
    public void Announce(Account account, TournamentRun run)
    {
        run = withPrizesThatThereAre(account, run);
        var told = new AsyncTournamentRewards(run.ID, run.Wins, run.Losses, run.Prizes);

        if (run.Prizes.Length > 0)
        {
            grant(account, run, isForRank: false, run.Prizes, told);
        }
        else
        {
            TournamentRuns.Change(account, run, static one => one with { HasTakenPrizes = true });
            server.Registry.Tell(account, told);
        }
    }

    /// <summary>
    /// Ends the runs of tournaments that are over, and gives ranks what they bring. What nobody has taken until a tournament disappears is sent
    /// to the players.
    /// </summary>
    public void Settle()
    {
        server.LiveRounds.FinishLate();

        // That is nearly all of them, nearly always.
        var undecided = tournaments.Known.Where(held => !isDecided(held)).Select(static held => held.ID).ToHashSet();

        foreach (var (number, id, tournament) in runs.Unsettled())
        {
            if (undecided.Contains(tournament) || server.Accounts.Find(number) is not { } account)
            {
                continue;
            }

            try
            {
                database.Together(() =>
                {
                    // The clock and the end of a live round can come to the same run.
                    if (TournamentRuns.Find(account, id) is { IsSettled: false } run)
                    {
                        settle(account, run);
                    }
                });
            }
            catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
            {
                // The others have theirs all the same.
                server.Journal.Complain(account.Username, $"has a run {id} that can't be settled: {fault}");
            }
        }

        server.LiveRounds.Kept.Forget();
        begun.Forget();
    }

    /// <summary>Players whose run can't be read any more, or what it needs to go on, get back what they have paid.</summary>
    public void PayBackLost()
    {
        foreach (var (number, id, _) in runs.Unsettled())
        {
            if (server.Accounts.Find(number) is { } account && TournamentRuns.Find(account, id) is var run && isLost(run))
            {
                database.Together(() =>
                {
                    server.Rewards.PayBack(account, $"run {id}");

                    if (run is { Matches.Count: > 0 })
                    {
                        // What they have won is theirs all the same. Their fee they have.
                        tournaments.End(account, run with { Fee = null }, tournaments.FindLater(run));
                    }
                    else
                    {
                        TournamentRuns.Forget(account, id);
                    }
                });
            }
        }
    }

    private bool isLost(TournamentRun? run) => run is null
        || (run is { IsActive: true, Shard: { } round } && server.LiveRounds.Kept.Find(round) is null)
        || (run is { IsPicking: true, DraftTable: { } table } && !server.TournamentDrafts.Has(table));

    private static string causeOf(TournamentRun run, bool isForRank) => $"{(isForRank ? "rank" : "prizes")} of run {run.ID}";

    private void settle(Account account, TournamentRun run)
    {
        var held = tournaments.Find(run);
        var unplayed = run is { IsActive: true, Matches: [] } ? run.Fee : null;

        if (held is not null && (!isDecided(held) || (run.IsActive && isPlaying(account, run))))
        {
            return;
        }

        // Nobody comes back into a match that counts for nothing any more.
        if (held is null && server.Matches.Of(account) is null && server.KeptMatches.Find(account) is var (_, game, _) && isOf(game, run))
        {
            server.KeptMatches.Forget(game.ID, static () => { });
        }

        if (unplayed is { } fee)
        {
            TournamentRuns.Keep(account, run with { IsActive = false, IsSettled = true });
            server.TournamentDrafts.Forget(run);
            send(account, run, $"fee of run {run.ID}", "tournaments.refund", [new VantrelCurrencyReward(fee.Currency, fee.Amount)]);
            return;
        }

        // Nobody may have had the server on between its end and now.
        var over = held ?? tournaments.FindLater(run);

        if (over.Of.HasQualifier)
        {
            server.LiveRounds.Replace(over);
        }

        if (run.IsActive)
        {
            tournaments.End(account, run, over);
        }

        run = rank(account, TournamentRuns.Find(account, run.ID)!, over);

        if (held is not null)
        {
            return;
        }

        run = withPrizesThatThereAre(account, run);
        TournamentRuns.Keep(account, run with { IsSettled = true });
        server.TournamentDrafts.Forget(run);

        if (!run.HasTakenPrizes)
        {
            send(account, run, causeOf(run, isForRank: false), "tournaments.late", run.Prizes);
        }

        if (!run.HasTakenRankPrizes)
        {
            send(account, run, causeOf(run, isForRank: true), "tournaments.late", run.RankPrizes);
        }
    }

    /// <summary>One chest that the content has lost keeps nobody from what else they have won.</summary>
    private TournamentRun withPrizesThatThereAre(Account account, TournamentRun run)
    {
        var (prizes, rankPrizes) = (server.Chests.WithStandIns(run.Prizes), server.Chests.WithStandIns(run.RankPrizes));

        return prizes == run.Prizes && rankPrizes == run.RankPrizes
            ? run
            : TournamentRuns.Change(account, run, one => one with { Prizes = prizes, RankPrizes = rankPrizes });
    }

    /// <summary>Whether nobody's rank can change any more. Live rounds are hardly ever as long as they could be.</summary>
    private bool isDecided(HeldTournament held) => now >= held.Over
        || (held.Of.Live is not null && (server.LiveRounds.Kept.AreOver(held.ID) || (now > held.LatestLiveStart && !server.LiveRounds.Kept.HasBegun(held.ID))));

    /// <summary>Only the player's best run has a rank.</summary>
    private TournamentRun rank(Account account, TournamentRun run, HeldTournament held)
    {
        if (run.IsRanked)
        {
            return run;
        }

        // Points alone bring players into a final, and so to a place there. Whoever never came would have a prize each day.
        var hasPlayed = run.Matches.Any(static match => !match.IsMissed);
        var place = hasPlayed && TournamentRuns.BestOf(account, held.ID)?.ID == run.ID ? tournaments.Ranking.PlaceOf(account, held) : null;
        run = run with { IsRanked = true, RankPrizes = place is { } number ? [.. PrizeRange.Find(held.Of.RankPrizes, number)] : [] };
        TournamentRuns.Keep(account, run);

        // What can't be claimed any more comes by itself.
        if (run.RankPrizes.Length > 0 && tournaments.Find(run) is { Of.IsOlder: false })
        {
            server.Registry.Tell(account, new TournamentV2LeaderboardRewardClaim(LeaderboardRewardClaim.Of(run)));
        }

        return run;
    }

    /// <summary>Also if the server's end has interrupted the match: it goes on when the player comes back.</summary>
    private bool isPlaying(Account account, TournamentRun run) =>
        (server.Matches.Of(account)?.Match.Game ?? server.KeptMatches.Find(account)?.Game) is { } game && isOf(game, run);

    private static bool isOf(Game game, TournamentRun run) => game.For.Options.Values.Contains($"{run.Tournament}");

    private void send(Account account, TournamentRun run, string cause, string text, Reward[] rewards)
    {
        if (rewards.Length > 0)
        {
            server.Rewards.Grant(account, cause, [new VantrelGenericRewards(text, $"{text}.words", rewards)], () => notePoints(account, run, rewards));
        }
    }

    private Outcome grant(Account account, TournamentRun run, bool isForRank, Reward[] rewards, Offer told) =>
        server.Rewards.Grant(account, causeOf(run, isForRank), [told], () =>
        {
            TournamentRuns.Change(account, run, one => isForRank ? one with { HasTakenRankPrizes = true } : one with { HasTakenPrizes = true });
            notePoints(account, run, rewards);
        });

    private void notePoints(Account account, TournamentRun run, Reward[] rewards)
    {
        foreach (var points in rewards.OfType<VantrelQCPReward>())
        {
            server.Points.Add(account, points, $"{new Tournament(run.Name).TextKey}.title");
        }
    }
}
