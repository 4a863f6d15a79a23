/*
 * Keeps the player's tournament state during a session and answers lookups by tournament, run or
 * round. ask requests the status, or supplies an empty one while the feature is closed, and take
 * rebuilds the collections from the answer. After that the listeners from OnStarted enter single
 * messages: handlePlayerUpdated stores runs, while claims and selections wait in lists until the
 * server confirms them. Reinitialize starts the cycle again on a new day, an invalidation or a
 * switched feature. A known run is changed in place by renew, so its object outlasts a reload that
 * still contains it.
 */
using vantrel.quests;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.tournaments;

/// <summary>
/// The tournaments, and all that the player has in them: runs, prizes, packs and choices that wait. Whatever changes after the server's first
/// answer is entered into the same records, so whoever holds one sees it.
/// </summary>
[LoadedAtSignIn]
public sealed class TournamentsV2Provider : ServerData<TournamentV2Status>
{
    /// <summary>Of the switch that opens tournaments.</summary>
    public const string Feature = "tournamentsv2";

    private readonly OrderedDictionary<TournamentID, TournamentV2Definition> definitions = [];
    /// <summary>
    /// Keeps the order in which runs were first entered, on which GetEntryID relies when two have
    /// the same count. Writing to a key that exists leaves its place unchanged.
    /// </summary>
    private readonly OrderedDictionary<TournamentEntryID, TournamentV2Player> entries = [];
    /// <summary>
    /// Within a tournament, run and round together identify a claim. The same round claimed by two
    /// runs therefore gives two items, while the same pair told again replaces the earlier one.
    /// </summary>
    private readonly PendingLists<TournamentID, RoundRewardClaim, (TournamentEntryID?, TournamentRoundID?)> unclaimedRoundRewards = new(
        static claim => (claim.PlayerID, claim.RoundID));
    /// <summary>
    /// Holds one claim for each run, so the run alone is enough to find and remove it.
    /// </summary>
    private readonly OrderedDictionary<TournamentEntryID, LeaderboardRewardClaim> unclaimedLeaderboardRewards = [];
    private readonly PendingLists<TournamentEntryID, LeagueIntervalClaim, (TournamentRoundID?, TournamentLeagueIntervalID?)> leagueIntervalClaims =
        new(static claim => (claim.RoundID, claim.IntervalID));

    /// <summary>
    /// Not part of the status answer: only its own messages fill it. clear leaves it alone for that
    /// reason, since a reload would otherwise lose packs that nothing in take could bring back.
    /// </summary>
    private readonly Dictionary<TournamentEntryID, TournamentV2UnacknowledgedPacks> unacknowledgedPacks = [];

    private readonly PendingLists<TournamentEntryID, TournamentV2SelectionPending, (TournamentRoundID?, TournamentLeagueIntervalID?)> pendingLimitedSelections =
        new(static selection => (selection.RoundID, selection.IntervalID));

    private FeatureSwitchboard switchboard = null!;
    /// <summary>
    /// The version that OnFrame last looked at, so that the switch is read again only after
    /// something has changed.
    /// </summary>
    private ulong switchboardVersion;

    /// <summary>Whether the feature was open when the server was last asked; null before.</summary>
    private bool? askedFor;

    /// <summary>How often the server has told everything. Whoever waits for news compares it: an answer can be there in no time.</summary>
    public int Reloads { get; private set; }

    /// <summary>Whether the server was asked anew and hasn't answered.</summary>
    public bool Reinitializing { get; private set; }

    /// <summary>
    /// Also false as long as the switchboard has no answer yet. ask then takes the closed path, and
    /// OnFrame corrects that once the switch turns out to be open.
    /// </summary>
    public bool FeatureEnabled => switchboard.Exists() && switchboard.Initialized && switchboard.GetStatus(Feature);

    /// <summary>Whatever their own flag says.</summary>
    public IReadOnlyList<TournamentV2Definition> ActiveTournaments => definitions.Values;

    public static TournamentsV2Provider Find() => Finder.FindOrThrow<TournamentsV2Provider>();

    /// <summary>Forgets nothing until the server has told everything anew.</summary>
    public void Reinitialize()
    {
        // Has to be set before reload. With the feature closed, ask supplies the answer itself,
        // and take may have reset the flag before reload returns; set afterwards, it would stay
        // true.
        Reinitializing = true;
        askedFor = FeatureEnabled;
        reload();
    }

    public TournamentV2Definition? GetTournamentDefinition(TournamentID? tournamentID) =>
        tournamentID is null ? null : definitions.GetValueOrDefault(tournamentID);

    public TournamentV2Player? GetEntry(TournamentEntryID? entryID) => entryID is null ? null : entries.GetValueOrDefault(entryID);

    /// <summary>The newest run in the tournament itself, not its identifier; null if there is none.</summary>
    public TournamentV2Player? GetEntryID(TournamentID tournamentID, bool requireActive)
    {
        var newest = null as TournamentV2Player;

        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries.GetAt(i).Value;

            // With equal counts the later entry wins, because of the "or equal". For runs with the
            // counts 1, 3 and 3 the result is the third one.
            if (tournamentID.Equals(entry.TournamentID) && (entry.Active || !requireActive) && (newest is null || entry.RunCount >= newest.RunCount))
            {
                newest = entry;
            }
        }

        return newest;
    }

    /// <summary>The run that goes on, or else the last one.</summary>
    public TournamentV2Player? GetCurrentEntry(TournamentID tournamentID) =>
        GetEntryID(tournamentID, requireActive: true) ?? GetEntryID(tournamentID, requireActive: false);

    /// <summary>
    /// Evaluated only while it is walked, over the live entries. Copy it before doing anything that
    /// can add or remove runs, or the enumeration throws.
    /// </summary>
    public IEnumerable<TournamentV2Player> GetCompletedEntries(TournamentID tournamentID) =>
        entries.Values.Where(entry => !entry.Active && tournamentID.Equals(entry.TournamentID));

    public bool IsParticipating(TournamentID tournamentID) => GetEntryID(tournamentID, requireActive: true) is not null;

    /// <summary>The one that is played now; null if none is.</summary>
    public TournamentV2RoundData? GetActiveTournamentRound(TournamentID tournamentID)
    {
        var now = session.ServerTimeNow;
        // The start belongs to the round and the end doesn't. If one round lasts from 10:00 to
        // 11:00 and the next from 11:00 to 12:00, then at 11:00 exactly only the second matches.
        // An unknown tournament gives null.
        return Array.Find(GetTournamentDefinition(tournamentID)?.RoundData ?? [], round => round.Start <= now && now < round.End);
    }

    public TournamentV2LeagueIntervalData? GetActiveRoundInterval(TournamentID tournamentID, TournamentRoundID roundID)
    {
        var now = session.ServerTimeNow;
        // The round is found by its identifier alone, whether or not it is being played. Only the
        // interval is compared with the time, again without its end. An unknown round, or one
        // without league data, gives null.
        var round = Array.Find(GetTournamentDefinition(tournamentID)?.RoundData ?? [], round => roundID.Equals(round.RoundID));
        return Array.Find(round?.LeagueData?.Intervals ?? [], interval => interval.StartTime <= now && now < interval.EndTime);
    }

    public bool HasUnclaimedRoundRewards(TournamentID? tournamentID) =>
        tournamentID is not null && unclaimedRoundRewards[tournamentID].Count > 0;

    /// <summary>
    /// If something waits, this is the live list, which later messages change. If nothing does, it
    /// is a fresh empty one that stays empty. So ask again instead of keeping it, and copy it
    /// before a loop in which claims can be removed.
    /// </summary>
    public IReadOnlyList<RoundRewardClaim> GetUnclaimedRoundRewards(TournamentID tournamentID) => unclaimedRoundRewards[tournamentID];

    public IEnumerable<LeaderboardRewardClaim> GetUnclaimedLeaderboardRewards(TournamentID tournamentID) =>
        unclaimedLeaderboardRewards.Values.Where(claim => tournamentID.Equals(claim.TournamentID));

    public IReadOnlyList<LeagueIntervalClaim> GetUnclaimedLeagueIntervalRewards(TournamentEntryID playerID) => leagueIntervalClaims[playerID];

    public IReadOnlyList<TournamentV2SelectionPending> GetPendingLimitedSelections(TournamentEntryID playerID) => pendingLimitedSelections[playerID];

    public TournamentV2UnacknowledgedPacks? GetUnacknowledgedPacks(TournamentEntryID entryID) => unacknowledgedPacks.GetValueOrDefault(entryID);

    protected override void OnStarted()
    {
        // Found before the base class starts, so that it is there whenever ask reads
        // FeatureEnabled.
        switchboard = Finder.FindOrThrow<FeatureSwitchboard>();
        base.OnStarted();
        // These three message types differ only in name here: the handler sees them through the
        // interface they share.
        session.AddListener<TournamentV2Joined>(handlePlayerUpdated);
        session.AddListener<TournamentV2PlayerUpdated>(handlePlayerUpdated);
        session.AddListener<TournamentV2RoundStartedWithBye>(handlePlayerUpdated);
        session.AddListener<TournamentV2RoundStarted>(handleRoundStarted);
        session.AddListener<TournamentV2RoundStartedWithLeagueClaim>(handleRoundStartedWithLeagueClaim);
        session.AddListener<TournamentV2EntryFinished>(handleEntryFinished);
        session.AddListener<TournamentV2RoundRewardClaim>(handleRoundRewards);
        session.AddListener<TournamentV2RoundRewards>(handleRoundRewardsClaimed);
        session.AddListener<TournamentV2LeaderboardRewardClaim>(handleLeaderboardRewards);
        session.AddListener<TournamentV2LeaderboardRewards>(handleLeaderboardRewardsClaimed);
        session.AddListener<TournamentV2LeagueIntervalClaim>(handleLeagueIntervalRewards);
        session.AddListener<TournamentV2LeagueIntervalClaimResult>(handleLeagueIntervalClaimed);
        session.AddListener<TournamentV2SelectionPending>(handleLimitedSelectionPending);
        session.AddListener<TournamentV2SelectionAccepted>(handleLimitedSelectionAccepted);
        session.AddListener<TournamentV2UnacknowledgedPacks>(handleUnacknowledgedPacks);
        session.AddListener<TournamentV2PackAcknowledged>(handlePackAcknowledged);
        session.AddListener<TournamentV2SubRoundStarted>(handleSubRoundStarted);
        session.AddListener<InvalidateTournamentV2Status>(Reinitialize);
        session.AddListener<NewDay>(Reinitialize);
    }

    /// <summary>Tournaments can open and close while the player is here.</summary>
    protected override void OnFrame()
    {
        if (switchboard.Version != switchboardVersion)
        {
            switchboardVersion = switchboard.Version;

            // Another switch can also raise the version, so the feature itself is compared with
            // what held at the last request. Asked while closed and now open means false against
            // true, and everything is asked anew. Before the first answer nothing is repeated.
            if (Initialized && askedFor != FeatureEnabled)
            {
                Reinitialize();
            }
        }
    }

    protected override void ask()
    {
        askedFor = FeatureEnabled;

        if (FeatureEnabled)
        {
            session.Write(new GetTournamentV2Status());
        }
        else
        {
            // An empty answer takes the same way as a real one, so take empties the lists and
            // waiting callers see Reloads go up without any request to the server.
            session.DispatchOfflineMessage(new TournamentV2Status(), sanitize: false);
        }
    }

    protected override void take(TournamentV2Status answer)
    {
        // A copy, because clear empties entries in the next step and the old run objects are still
        // needed for renew.
        var known = entries.ToDictionary();
        clear();

        foreach (var definition in answer.Definitions)
        {
            definitions[definition.TournamentID!] = definition;
        }

        foreach (var entry in answer.Entries)
        {
            // A run known before keeps its object and gets the new values, so that screens holding
            // it stay current. Runs that the answer doesn't name are gone from entries, though a
            // holder still has the old object.
            entries[entry.PlayerID!] = known.TryGetValue(entry.PlayerID!, out var run) ? renew(run, entry) : entry;
        }

        foreach (var claim in answer.UnclaimedLeaderboardRewards)
        {
            unclaimedLeaderboardRewards[claim.PlayerID!] = claim;
        }

        Array.ForEach(answer.UnclaimedRoundRewards, claim => unclaimedRoundRewards.Add(claim.TournamentID!, claim));
        Array.ForEach(answer.LeagueIntervalClaims, claim => leagueIntervalClaims.Add(claim.PlayerID!, claim));
        Array.ForEach(answer.PendingSealedSelections, selection => pendingLimitedSelections.Add(selection.PlayerID!, selection));
        Reinitializing = false;
        // Counted last, when all collections are filled, so that whoever notices the new number
        // finds complete data.
        Reloads++;
    }

    protected override void forget()
    {
        clear();
        // Unlike a reload, forgetting drops the packs too. Reloads isn't reset, so a number
        // remembered earlier can't come up a second time.
        unacknowledgedPacks.Clear();
        Reinitializing = false;
        askedFor = null;
    }

    /// <summary>Enters into a run what is told of it now.</summary>
    private static TournamentV2Player renew(TournamentV2Player known, TournamentV2Player player)
    {
        // Copies value by value. A property added to the record has to be added here as well, or
        // known runs keep its old value after updates and reloads.
        known.Active = player.Active;
        (known.Wins, known.Losses, known.Byes, known.Tiebreakers, known.Score) = (player.Wins, player.Losses, player.Byes, player.Tiebreakers, player.Score);
        (known.DisplayName, known.DisplayName2, known.Region, known.Metadata) = (player.DisplayName, player.DisplayName2, player.Region, player.Metadata);
        (known.Matches, known.Decks, known.Collection, known.SubRoundData) = (player.Matches, player.Decks, player.Collection, player.SubRoundData);
        (known.Round, known.RoundsCompleted, known.RunCount, known.ShardID) = (player.Round, player.RoundsCompleted, player.RunCount, player.ShardID);
        // An update without a rank doesn't erase the one known: 12 followed by null stays 12.
        known.Rank = player.Rank ?? known.Rank;
        return known;
    }

    private void clear()
    {
        definitions.Clear();
        entries.Clear();
        unclaimedRoundRewards.Clear();
        unclaimedLeaderboardRewards.Clear();
        leagueIntervalClaims.Clear();
        pendingLimitedSelections.Clear();
    }

    private void handlePlayerUpdated(ITournamentV2PlayerUpdate message)
    {
        // Comes before the early returns, so the change is reported even if the message has no run
        // in it.
        markDirty();

        if (message.PlayerData is not { PlayerID: { } id } player)
        {
            return;
        }

        if (!entries.TryGetValue(id, out var known))
        {
            // The message's own record becomes the shared one, and later updates are written into
            // it. This also holds for a finished run that wasn't known, which is then taken whole.
            entries[id] = player;
            return;
        }

        // Its totals went ahead of it.
        if (message is TournamentV2EntryFinished)
        {
            // Only the end of the run is taken over; the other values in this message are left
            // unused for a run already known.
            known.Active = player.Active;
        }
        else
        {
            renew(known, player);
        }
    }

    private void handleRoundStarted(TournamentV2RoundStarted message)
    {
        markDirty();

        // For a hero round the run in the message isn't entered, and the known record stays as it
        // is. A message without a round counts as not being one.
        if (message.Round?.RoundFormat != TournamentV2RoundFormats.Hero)
        {
            handlePlayerUpdated(message);
        }
    }

    private void handleRoundStartedWithLeagueClaim(TournamentV2RoundStartedWithLeagueClaim message)
    {
        handlePlayerUpdated(message);
        // Several intervals can come due with one round. Each claim is filed under its own run,
        // and one already waiting is replaced, not doubled.
        Array.ForEach(message.Claims, claim => leagueIntervalClaims.Add(claim.PlayerID!, claim));
    }

    private void handleEntryFinished(TournamentV2EntryFinished message)
    {
        handlePlayerUpdated(message);

        // A run can finish without a reward, and then nothing is filed.
        if (message.RewardClaim is { } claim)
        {
            unclaimedRoundRewards.Add(claim.TournamentID!, claim);
        }
    }

    private void handleRoundRewards(TournamentV2RoundRewardClaim message)
    {
        unclaimedRoundRewards.Add(message.Claim!.TournamentID!, message.Claim);
        markDirty();
    }

    private void handleRoundRewardsClaimed(TournamentV2RoundRewards message)
    {
        // The pair must be built in the same order as in the field's key function, or nothing
        // matches. If no such claim waits, nothing happens.
        unclaimedRoundRewards.Remove(message.TournamentID!, (message.Player?.PlayerID, message.RoundID));
        markDirty();
    }

    private void handleLeaderboardRewards(TournamentV2LeaderboardRewardClaim message)
    {
        unclaimedLeaderboardRewards[message.Claim!.PlayerID!] = message.Claim;
        markDirty();
    }

    private void handleLeaderboardRewardsClaimed(TournamentV2LeaderboardRewards message)
    {
        unclaimedLeaderboardRewards.Remove(message.Player!.PlayerID!);
        markDirty();
    }

    private void handleLeagueIntervalRewards(TournamentV2LeagueIntervalClaim message)
    {
        leagueIntervalClaims.Add(message.Claim!.PlayerID!, message.Claim);
        markDirty();
    }

    private void handleLeagueIntervalClaimed(TournamentV2LeagueIntervalClaimResult message)
    {
        leagueIntervalClaims.Remove(message.Player!.PlayerID!, (message.RoundID, message.IntervalID));
        handlePlayerUpdated(message);
    }

    private void handleLimitedSelectionPending(TournamentV2SelectionPending message)
    {
        pendingLimitedSelections.Add(message.PlayerID!, message);
        markDirty();
    }

    private void handleLimitedSelectionAccepted(TournamentV2SelectionAccepted message)
    {
        handlePlayerUpdated(message);
        // Round and interval pick out the one choice that was accepted, so others of the same run
        // go on waiting.
        pendingLimitedSelections.Remove(message.Player!.PlayerID!, (message.RoundID, message.IntervalID));
    }

    private void handleUnacknowledgedPacks(TournamentV2UnacknowledgedPacks message)
    {
        // Replaces the whole record for this run; packs from an earlier message aren't merged in.
        unacknowledgedPacks[message.PlayerID!] = message;
        markDirty();
    }

    private void handlePackAcknowledged(TournamentV2PackAcknowledged message)
    {
        if (GetUnacknowledgedPacks(message.PlayerID!) is { } left)
        {
            // Changes the stored record, so holders see it. The record stays in the dictionary
            // even when its last pack is acknowledged, so a lookup that isn't null doesn't prove
            // that packs are left.
            left.Packs = UnacknowledgedPack.Without(left.Packs, message.PackID);
        }
        else
        {
            Log.Warning($"Couldn't get unacknowledged packs for entryID {message.PlayerID}");
        }

        markDirty();
    }

    private void handleSubRoundStarted(TournamentV2SubRoundStarted message)
    {
        if (GetEntry(message.PlayerID) is { } entry)
        {
            // Only the shard changes with a sub-round. Nothing is created for an unknown run,
            // since the message is used for no more than this value.
            entry.ShardID = message.ShardID;
        }

        markDirty();
    }
}
