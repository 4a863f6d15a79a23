/*
 * Keeps the older tournaments, the player's runs, the leaderboard claims and the unopened packs in
 * memory, and answers questions about them from there. ask requests the whole state and take
 * replaces definitions, runs and claims with the answer. Between two answers, the listeners set up
 * in OnStarted apply single messages to the same tables, each ending with markDirty. Packs aren't
 * part of the answer, so they come only by their own message and outlive a refill.
 */
using vantrel.quests;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.tournaments.older;

/// <summary>The tournaments of the older kind, and the player's runs in them. Players never notice that there are two kinds.</summary>
[LoadedAtSignIn]
public sealed class AsyncTournamentsProvider : ServerData<ActiveAsyncTournaments>
{
    private readonly OrderedDictionary<TournamentID, AsyncTournamentDefinition> definitions = [];
    private readonly Dictionary<TournamentID, bool> leaderboardClaimed = [];
    /// <summary>
    /// Keyed by entry, not by tournament, since a tournament can have several runs; the order
    /// decides which one a search by tournament finds.
    /// </summary>
    private readonly OrderedDictionary<TournamentEntryID, AsyncTournamentProgress> runs = [];
    private readonly Dictionary<TournamentEntryID, AsyncTournamentUnacknowledgedPacks> unacknowledgedPacks = [];
    private TournamentID? selected;

    /// <summary>
    /// In the order of the server's answer, as the dictionary keeps the order of insertion.
    /// </summary>
    public IReadOnlyList<AsyncTournamentDefinition> ActiveTournaments => definitions.Values;

    /// <summary>The one that a screen has picked; null for none.</summary>
    public TournamentID? SelectedTournamentID
    {
        get => selected;
        set
        {
            // Picking the same tournament again changes nothing and so marks nothing dirty.
            if (!Equals(selected, value))
            {
                selected = value;
                markDirty();
            }
        }
    }

    /// <summary>
    /// Looked up anew on each call, so it is null when the picked tournament is no longer among the
    /// definitions.
    /// </summary>
    public AsyncTournamentDefinition? SelectedTournament => selected is null ? null : GetTournamentDefinition(selected);

    public static AsyncTournamentsProvider Find() => Finder.FindOrThrow<AsyncTournamentsProvider>();

    public AsyncTournamentDefinition? GetTournamentDefinition(TournamentID id) => definitions.GetValueOrDefault(id);

    /// <summary>
    /// True only while a run is held: the message with its rewards removes it, and then this turns
    /// false.
    /// </summary>
    public bool IsParticipating(TournamentID id) => GetTournamentProgress(id) is not null;

    /// <summary>The first of the player's runs in the tournament; null if there is none.</summary>
    public AsyncTournamentProgress? GetTournamentProgress(TournamentID id)
    {
        foreach (var run in runs.Values)
        {
            if (id.Equals(run.TournamentDefID))
            {
                return run;
            }
        }

        return null;
    }

    public AsyncTournamentProgress? GetTournamentProgress(TournamentEntryID entry) => runs.GetValueOrDefault(entry);

    public AsyncTournamentUnacknowledgedPacks? GetUnacknowledgedPacks(TournamentEntryID entry) => unacknowledgedPacks.GetValueOrDefault(entry);

    /// <summary>
    /// False also for a tournament of which nothing has been said.
    /// </summary>
    public bool HasClaimedLeaderboardRewards(TournamentID id) => leaderboardClaimed.GetValueOrDefault(id);

    /// <summary>A time counts as past only after it.</summary>
    public States GetTournamentState(TournamentID id)
    {
        // Before the session is ready, and for an unknown tournament, the earliest state is given
        // instead of an error.
        if (!session.Initialized || GetTournamentDefinition(id) is not { } tournament)
        {
            return States.BeforePreview;
        }

        // Read once, so that all comparisons use the same moment. They go from the latest time to
        // the earliest and the first hit wins; at exactly StartTime the state is still Preview,
        // and just after it Open.
        var now = session.ServerTimeNow;
        return now > tournament.DisappearTime ? States.Hidden
            : now > tournament.ResolutionTime ? States.Resolved
            : now > tournament.EntryClosingTime ? States.EntryClosed
            : now > tournament.StartTime ? States.Open
            : now > tournament.PreviewTime ? States.Preview
            : States.BeforePreview;
    }

    /// <summary>
    /// One limit reached is enough. With MaxLosses 3, MaxWins 7 and MaxGames 0, a run of 4 wins and
    /// 3 losses is complete, while one of 6 and 2 isn't. Without a run, a definition or its rules
    /// the answer is false.
    /// </summary>
    public bool TournamentRunIsComplete(TournamentID id) =>
        GetTournamentProgress(id) is { } run && GetTournamentDefinition(id)?.Run is { } rules
        && (isReached(rules.MaxLosses, run.Losses) || isReached(rules.MaxWins, run.Wins) || isReached(rules.MaxGames, run.Wins + run.Losses));

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<AsyncTournamentJoined>(join);
        session.AddListener<AsyncTournamentProgressUpdated>(getOn);
        session.AddListener<AsyncTournamentDeckUpdated>(changeDeck);
        session.AddListener<AsyncTournamentRewards>(end);
        session.AddListener<AsyncTournamentLeaderboardRewards>(noteRankReward);
        session.AddListener<AsyncTournamentHasClaimedLeaderboardReward>(noteClaim);
        session.AddListener<AsyncTournamentUnacknowledgedPacks>(takePacks);
        session.AddListener<PackAcknowledged>(openPack);

        // They begin and end together with the newer ones.
        session.AddListener<InvalidateTournamentV2Status>(ask);
        // A new day asks for everything again.
        session.AddListener<NewDay>(ask);
    }

    protected override void ask() => session.Write(new GetActiveAsyncTournaments());

    protected override void take(ActiveAsyncTournaments answer)
    {
        // Has to come first: the loops below only add or overwrite, so tournaments and runs that
        // the answer lacks would otherwise stay.
        clear();

        foreach (var tournament in answer.TournamentDefinitions)
        {
            definitions[tournament.ID!] = tournament;
        }

        foreach (var run in answer.TournamentProgress)
        {
            runs[run.EntryID!] = run;
        }

        foreach (var (id, isClaimed) in answer.ClaimedLeaderboard)
        {
            leaderboardClaimed[id] = isClaimed;
        }
    }

    /// <summary>
    /// Unlike take, also drops the packs, which no later answer would replace.
    /// </summary>
    protected override void forget()
    {
        clear();
        unacknowledgedPacks.Clear();
    }

    /// <summary>
    /// A limit of 0 or less is none, and without the first test it would count as reached at once.
    /// </summary>
    private static bool isReached(int limit, int count) => limit > 0 && count >= limit;

    private void clear()
    {
        definitions.Clear();
        runs.Clear();
        leaderboardClaimed.Clear();
    }

    private void join(AsyncTournamentJoined message)
    {
        // Also replaces a run that is already held under this entry.
        runs[message.EntryID!] = message.Progress!;
        markDirty();
    }

    private void getOn(AsyncTournamentProgressUpdated message) =>
        change(message.EntryID, run => (run.Wins, run.Losses, run.Tiebreakers) = (message.Wins, message.Losses, message.Tiebreakers));

    private void changeDeck(AsyncTournamentDeckUpdated message) =>
        change(message.EntryID, run => (run.Deck, run.LimitedCollection) = (message.Deck, message.LimitedCollection));

    /// <summary>
    /// Shared by the messages that alter a run in place. An entry that isn't held is passed over,
    /// not created, but listeners are still told.
    /// </summary>
    private void change(TournamentEntryID? entry, Action<AsyncTournamentProgress> update)
    {
        if (runs.TryGetValue(entry!, out var run))
        {
            update(run);
        }

        markDirty();
    }

    private void end(AsyncTournamentRewards message)
    {
        // Only the run goes; claims and packs of the entry stay.
        runs.Remove(message.EntryID!);
        markDirty();
    }

    private void noteRankReward(AsyncTournamentLeaderboardRewards message)
    {
        // Getting the reward proves the claim, so no separate answer is needed.
        leaderboardClaimed[message.TournamentID!] = true;
        markDirty();
    }

    private void noteClaim(AsyncTournamentHasClaimedLeaderboardReward message)
    {
        leaderboardClaimed[message.TournamentID!] = message.Claimed;
        markDirty();
    }

    private void takePacks(AsyncTournamentUnacknowledgedPacks message)
    {
        // What was said of other rewards counts until something else is said.
        message.AdditionalRewards ??= GetUnacknowledgedPacks(message.EntryID!)?.AdditionalRewards;
        // Replaces the former list as a whole, so the message has to name all packs that are still
        // unopened.
        unacknowledgedPacks[message.EntryID!] = message;
        markDirty();
    }

    private void openPack(PackAcknowledged message)
    {
        // Changes the stored message itself, so the next GetUnacknowledgedPacks shows the shorter
        // list. Nothing happens to an entry without packs.
        if (GetUnacknowledgedPacks(message.EntryID!) is { } left)
        {
            left.Packs = UnacknowledgedPack.Without(left.Packs, message.PackID);
        }

        markDirty();
    }
}
