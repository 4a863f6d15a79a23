using vantrel.server.accounts;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.conversations.tournaments;
using vantrel.server.conversations.tournaments.older;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.storage;
using vantrel.server.tournaments.live;

namespace vantrel.server.tournaments;

/// <summary>Holds the tournaments: who plays in them, how far they have come, and what it brings. It follows from the server's own matches alone.</summary>
internal sealed class Tournaments
{
    /// <summary>Under which a match names its tournament.</summary>
    public const string Option = "tournamentV2DefID";

    /// <summary>The same where clients know it as one of the older kind.</summary>
    public const string OlderOption = "tournamentDefID";

    /// <summary>Few matches take longer.</summary>
    public static readonly TimeSpan UsualMatch = TimeSpan.FromMinutes(10);

    private readonly Database database;
    private readonly LocalServer server;
    private readonly TournamentRuns runs;
    private readonly BegunTournaments begun;
    private readonly PreparedRuns prepared;

    public Tournaments(Database database, LocalServer server)
    {
        (this.database, this.server, runs, begun) = (database, server, new TournamentRuns(database), new BegunTournaments(database));
        prepared = new PreparedRuns(begun, server);
        (Ranking, Prizes) = (new Ranking(runs, server), new PrizeGiving(database, runs, begun, server));
    }

    public Ranking Ranking { get; }

    public PrizeGiving Prizes { get; }

    /// <summary>Those that are held now, in their order.</summary>
    public IEnumerable<HeldTournament> Held => table.All.Select(one => HeldTournament.At(one, now, pace)).Select(asBegun);

    /// <summary>Those that are held now, and those of which something may still follow.</summary>
    public IEnumerable<HeldTournament> Known => table.All.SelectMany(one => HeldTournament.At(one, now, pace).WithEarlier(now)).Select(asBegun);

    private TournamentTable table => server.Content.Get<TournamentTable>();

    private DateTimeOffset now => server.Time.GetUtcNow();

    private double pace => server.Settings.TournamentPace;

    /// <summary>Null if it is over for good, or was never held.</summary>
    public HeldTournament? Find(Guid id) => Known.FirstOrDefault(one => one.ID == id)
        ?? (runs.AnyIn(id) is { } run ? Find(run) : null);

    /// <summary>Null if nothing can follow from it any more.</summary>
    public HeldTournament? Find(TournamentRun run) =>
        !run.IsSettled && FindLater(run) is var held && held.ID == run.Tournament && now < held.Disappears ? held : null;

    /// <summary>The same, also if it is over for good. Null if nobody has entered it.</summary>
    public HeldTournament? FindLater(Guid id) => runs.AnyIn(id) is { } run ? FindLater(run) : null;

    /// <summary>That for which a match is played; null if it is for none.</summary>
    public HeldTournament? Of(Game game) => idOf(game) is { } id ? FindLater(id) : null;

    /// <inheritdoc cref="FindLater(Guid)"/>
    public HeldTournament FindLater(TournamentRun run) =>
        asBegun(new(table.All.FirstOrDefault(one => one.Name == run.Name) ?? new Tournament(run.Name), run.Number, pace));

    /// <summary>The player's runs in all tournaments that aren't over for good.</summary>
    public IReadOnlyList<TournamentRun> RunsOf(Account account)
    {
        prepared.Begin(account);
        return TournamentRuns.Of(account);
    }

    /// <summary>What the client knows first. Of those that are over it hears only if the player was in them.</summary>
    public TournamentV2Status StatusOf(Account account)
    {
        var own = runsOf(account, isOlder: false);
        var ranked = own.Where(static one => one.Run is { RankPrizes.Length: > 0, HasTakenRankPrizes: false });
        var open = Known.Where(one => !one.Of.IsOlder && now < (one.Of.Minutes > 0 ? one.LastStart : one.End));
        return new TournamentV2Status(
            [.. open.Concat(own.Select(static one => one.Held)).DistinctBy(static one => one.ID).Select(one => define(account, one))],
            [.. own.Select(one => PlayerOf(account, one.Run))],
            [.. own.Where(static one => one.Run is { Prizes.Length: > 0, HasTakenPrizes: false }).Select(static one => RoundRewardClaim.Of(one.Run, one.Held))],
            [.. ranked.Select(static one => LeaderboardRewardClaim.Of(one.Run))],
            [.. own.SelectMany(one => owedTo(one.Run, one.Held))],
            [.. own.SelectMany(one => TournamentV2SelectionPending.AllOf(one.Run, one.Held, now))]);
    }

    /// <summary>Those that clients know as the older kind. A run is told until the player has what it brings.</summary>
    public ActiveAsyncTournaments OlderOnesOf(Account account)
    {
        var own = runsOf(account, isOlder: true).Where(static one => one.Run.IsActive || !one.Run.HasTakenPrizes).ToArray();
        var open = Known.Where(one => one.Of.IsOlder && now < one.End);
        return new ActiveAsyncTournaments(
            [.. open.Concat(own.Select(static one => one.Held)).DistinctBy(static one => one.ID)
                .Select(one => AsyncTournamentDefinition.Of(one, Entries.PacksOf(server)))],
            [.. own.Select(static one => AsyncTournamentProgress.Of(one.Run))]);
    }

    /// <summary>A run as clients know it.</summary>
    public TournamentV2Player PlayerOf(Account account, TournamentRun run)
    {
        var (player, held) = (Participants.PersonOf(account, server.Cards), FindLater(run));
        return TournamentV2Player.Of(
            run, player, run.Shard is null ? held.RoundID : held.LiveRoundID, Ranking.PlaceOf(account, held), run.Fee is not null && !hasBegunFor(run, held));
    }

    /// <summary>
    /// Whether a cup calls the player before a match would be over that began now. They would have to lose one of the two, so none begins that counts for
    /// something else that they have entered.
    /// </summary>
    /// <param name="own">The tournament for which the match would be.</param>
    public bool CallSoon(Account account, HeldTournament? own = null) => RunsOf(account).Any(run =>
        run.IsActive && run.Tournament != own?.ID
            && Find(run.Tournament) is { Of.Live: not null } held && now + UsualMatch > held.LiveStart && now < held.Over);

    /// <summary>Sends what a client has asked for. Both kinds of answers follow from all tournaments as they are now.</summary>
    public void Tell(Session session, object answer) => session.Tournaments.Tell([.. Known], answer);

    /// <summary>Has a player enter. All is paid and noted, or nothing.</summary>
    /// <param name="session">Theirs.</param>
    /// <param name="held">The tournament.</param>
    /// <param name="run">What they begin with; its fee is taken.</param>
    /// <returns>Why they can't, as the key of a text; none if they are in.</returns>
    public string? Enter(Session session, HeldTournament held, TournamentRun run)
    {
        var account = session.Account!;

        // Nobody pays more than they see.
        if (run.Fee is { } asked && session.Tournaments.InSight.Any(seen =>
            Array.Find(seen, one => one.ID == held.ID)?.Of.FeeIn(asked.Currency, run.Way)?.Amount < asked.Amount))
        {
            session.Send(new InvalidateTournamentV2Status([]));
            return "store.newprice";
        }

        return database.Together(() =>
        {
            var earlier = RunsOf(account).Where(one => one.Tournament == held.ID).ToArray();

            if (whyNotIn(account, held, earlier) is { } reason)
            {
                return reason;
            }

            run = run with { Count = earlier.Length + 1 };
            var outcome = server.Ledger.Enter(
                account,
                $"run {run.ID}",
                $"Entered {held.Of.Name}",
                run.Fee is { } fee ? [fee with { Amount = -fee.Amount }] : [],
                () =>
                {
                    TournamentRuns.Keep(account, run);
                    begun.Keep(held);
                });

            if (outcome.IsRefused)
            {
                return "tournament.error.insufficient_funds";
            }

            begin(session, held, run);
            return null;
        });
    }

    /// <summary>A match of the player is over.</summary>
    public void Count(Account account, Game game, bool hasWon)
    {
        if (idOf(game) is not { } id
            || RunsOf(account).LastOrDefault(run => run.IsActive && run.Tournament == id) is not { } run || Find(id) is not { } held
            || run.AskedAt < held.Start.ToUnixTimeMilliseconds() || run.AskedAt >= held.End.ToUnixTimeMilliseconds())
        {
            return;
        }

        var opponent = game.Players.First(player => player.AccountID != account.ID);
        run = Add(
            account, run, held,
            new TournamentMatch(game.ID, hasWon, opponent.AccountID, opponent.Name, opponent.Avatar.Picture, run.AskedAt, now.ToUnixTimeMilliseconds())
            {
                IsTiebreaker = held.Of.League?.IsTiebreaker(held, run, DateTimeOffset.FromUnixTimeMilliseconds(run.AskedAt)) == true,
            });

        // Those who may go on into a live round wait for that.
        if (!held.Of.HasQualifier && (held.Of.IsOver(run.Wins, run.Losses) || now >= held.End))
        {
            End(account, run, held);
        }
    }

    /// <summary>The tournaments in which anybody still plays. The server asks when it starts, so runs that can't be read are passed over.</summary>
    public IEnumerable<HeldTournament> WithPlayers() =>
        PlayersOf(runs.Unsettled().Select(static one => one.ID)).Select(one => Find(one.Run)).OfType<HeldTournament>().DistinctBy(static held => held.ID);

    /// <summary>Those who play in a tournament.</summary>
    public IEnumerable<(Account Account, TournamentRun Run)> PlayersIn(Guid tournament) =>
        runs.In(tournament).Where(static one => one.Run.IsActive).Select(one => (server.Accounts.Find(one.Account)!, one.Run));

    /// <summary>Whose runs these are, without those that are over.</summary>
    public IEnumerable<(Account Account, TournamentRun Run)> PlayersOf(IEnumerable<Guid> runIDs) =>
        runIDs.SelectMany(runs.Find).Where(static one => one.Run.IsActive).Select(one => (server.Accounts.Find(one.Account)!, one.Run));

    /// <summary>Those who are in a tournament and not in its live round.</summary>
    public IEnumerable<(Account Account, TournamentRun Run)> EnteredIn(HeldTournament held) =>
        PlayersIn(held.ID).Where(static one => one.Run.Shard is null);

    /// <summary>The live round of a tournament, by which clients know it.</summary>
    public Guid RoundOf(Shard shard) => FindLater(shard.Tournament)?.LiveRoundID ?? Guid.Empty;

    /// <summary>A player is in the live round now.</summary>
    public void BeginLive(Account account, TournamentRun run, HeldTournament held)
    {
        TournamentRuns.Keep(account, run);
        server.Registry.Tell(account, new TournamentV2RoundStarted(held.ID, TournamentV2RoundData.LiveOf(held), PlayerOf(account, run)));
    }

    /// <summary>Adds a match to a run.</summary>
    public TournamentRun Add(Account account, TournamentRun run, HeldTournament held, TournamentMatch match)
    {
        run = run with { Matches = [.. run.Matches, match] };
        TournamentRuns.Keep(account, run);

        if (held.Of.IsOlder)
        {
            server.Registry.Tell(
                account, new AsyncTournamentProgressUpdated(held.ID, run.ID, run.Wins, run.Losses, (Ranking.PlaceOf(account, held) ?? 0) - 1, run.Tiebreakers));
            return run;
        }

        TellOf(account, run);
        return run;
    }

    /// <summary>Tells a player how their run stands now. Not for the older kind.</summary>
    public void TellOf(Account account, TournamentRun run)
    {
        var player = PlayerOf(account, run);
        server.Registry.Tell(account, new TournamentV2PlayerUpdated(run.Tournament, player.Round, player));
    }

    /// <summary>
    /// Ends a run. What its wins bring waits until the player takes it. Whoever leaves a cup before it has begun for them gets back what they have paid,
    /// and nothing more. So does whoever could have played on if the server hadn't closed tournaments, beside what they have won.
    /// </summary>
    public void End(Account account, TournamentRun run, HeldTournament held)
    {
        var hasBegun = hasBegunFor(run, held);
        var isCutShort = held.Of.Live is null && !held.Of.IsOver(run.Wins, run.Losses) && isClosed(held);
        Reward[] prizes =
        [
            .. hasBegun ? PrizeRange.Find(held.Of.Prizes, held.PrizeWinsOf(run)) : [],
            .. run.Fee is { } fee && (!hasBegun || isCutShort) ? [new VantrelCurrencyReward(fee.Currency, fee.Amount)] : Array.Empty<Reward>(),
        ];
        run = run with { IsActive = false, Choices = [], Prizes = prizes };
        TournamentRuns.Keep(account, run);

        // There clients see by themselves that a run is over.
        if (held.Of.IsOlder)
        {
            return;
        }

        server.Registry.Tell(
            account, new TournamentV2EntryFinished(held.ID, PlayerOf(account, run), run.Prizes.Length > 0 ? RoundRewardClaim.Of(run, held) : null));
    }

    /// <summary>A player gives up a run.</summary>
    public void GiveUp(Account account, Guid id) => database.Together(() =>
    {
        // A match of it may have ended since.
        if (TournamentRuns.Find(account, id) is { IsActive: true } run)
        {
            End(account, run, FindLater(run));
            server.LiveRounds.Leave(account, run);
        }
    });

    private static Guid? idOf(Game game) =>
        Guid.TryParse(game.For.Options.GetValueOrDefault(Option) ?? game.For.Options.GetValueOrDefault(OlderOption), out var id) ? id : null;

    /// <summary>
    /// Whether a cup has begun for a player. Where all pick their cards first it hasn't before they have one: whoever has seen more could leave and
    /// enter again until the cards are good.
    /// </summary>
    private bool hasBegunFor(TournamentRun run, HeldTournament held) => held.Of.Live is null || run is not { Matches: [], Collection: [] }
        || (run.Shard is not null && (held.Of.Decks != DeckSource.Drafted || server.TournamentDrafts.HasCards(run)));

    private bool isClosed(HeldTournament held) => server.Features.IsClosed(held.Of.IsOlder ? Features.OlderEvents : "Event");

    /// <param name="earlier">The player's runs there.</param>
    /// <returns>Why they can't enter, as the key of a text; none if they can, should they have the fee.</returns>
    private string? whyNotIn(Account account, HeldTournament held, TournamentRun[] earlier) =>
        // First of all: whoever has lost the answer with their line asks once more, and has to know.
        Array.Exists(earlier, static one => one.IsActive) ? "tournament.error.already_joined"
        : held.Of is { Live: not null, HasQualifier: false } && now >= held.LiveStart ? "tournament.error.begun"
        : now < held.Start || now >= held.LastStart ? "tournament.error.not_available"
        : isClosed(held) ? Features.Closed
        : held.Of.IsForRegistered && account.Read<bool>(AccountAttributes.IsGuest) ? "tournament.error.registered"

        // Their matches would call players away from each other, and whoever leaves one loses it.
        : RunsOf(account).Any(other => other.IsActive && Find(other.Tournament)?.MeetsLive(held) == true) ? "tournament.error.other_cup"
        : held.Of.Runs >= 0 && earlier.Length >= held.Of.Runs ? "tournament.error.max_runs"
        : null;

    /// <summary>Tells a player all with which their run begins.</summary>
    private void begin(Session session, HeldTournament held, TournamentRun run)
    {
        var account = session.Account!;

        if (held.Of.IsOlder)
        {
            // Whoever comes in finds the first pack.
            run = deal(account, held, run);
            session.SendOnceStored(new AsyncTournamentJoined(held.ID, run.ID, run.Deck, AsyncTournamentProgress.Of(run)));
            return;
        }

        session.SendOnceStored(new TournamentV2Joined(held.ID, PlayerOf(account, run), run.Deck is { } deck ? [deck] : []));

        foreach (var selection in TournamentV2SelectionPending.AllOf(run, held, now))
        {
            session.SendOnceStored(selection);
        }

        if (held.Of.Live is not null)
        {
            database.OnceStored(() => server.LiveRounds.Expect(held));
            server.LiveRounds.Onlookers.ShowEntries(held);
        }

        run = deal(account, held, run);

        // A live round says itself when it begins.
        if (held.Of.Decks == DeckSource.League)
        {
            session.SendOnceStored(new TournamentV2RoundStartedWithLeagueClaim(
                held.ID, TournamentV2RoundData.Of(held), PlayerOf(account, run), [.. owedTo(run, held)]));
        }
        else if (held.Of is { Live: null } or { HasQualifier: true })
        {
            session.SendOnceStored(new TournamentV2RoundStarted(held.ID, TournamentV2RoundData.Of(held), PlayerOf(account, run)));
        }
    }

    /// <summary>Whoever picks their cards alone finds the first pack at once.</summary>
    private TournamentRun deal(Account account, HeldTournament held, TournamentRun run) =>
        held.Of is { Decks: DeckSource.Drafted, Live: null } ? server.TournamentDrafts.Begin(held, [(account, run)])[0] : run;

    private (TournamentRun Run, HeldTournament Held)[] runsOf(Account account, bool isOlder) =>
    [
        .. RunsOf(account).Select(run => (Run: run, Held: Find(run))).Where(one => one.Held?.Of.IsOlder == isOlder).Select(static one => (one.Run, one.Held!)),
    ];

    private HeldTournament asBegun(HeldTournament held) =>
        begun.Find(held.ID) is { } kept ? kept with { Of = kept.Of with { League = kept.Of.League?.Of(server.Cards.Set) } } : held;

    private TournamentV2Definition define(Account account, HeldTournament held) =>
        TournamentV2Definition.Of(held, hasQualified: held.Of.HasQualifier && server.Points.AreEnough(account, held.LastStart)) with
        {
            TournamentType = held.Of.HasQualifier && server.LiveRounds.Kept.HasBegun(held.ID) ? "Qualifier" : "Standard",
        };

    private IEnumerable<LeagueIntervalClaim> owedTo(TournamentRun run, HeldTournament held) =>
        held.Of.League?.Owed(held, run, now).Select(interval => LeagueIntervalClaim.Of(run, held, interval)) ?? [];
}
