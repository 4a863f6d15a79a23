using System.Globalization;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.leagues;
using vantrel.tournaments.data;
using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.switchboard;

namespace vantrel.tournaments;

/// <summary>
/// Answers all questions about tournaments. There are two kinds, which players never notice: an older one and that of
/// <see cref="TournamentsV2Provider"/>. One that nobody knows counts as the latter.
/// </summary>
public static class VantrelTournamentUtil
{
    public const string DAYS = "weekly.days";
    public const string HOURS = "weekly.hours";
    public const string MINUTES = "weekly.minutes";

    /// <summary>While as many matches are left until the first rank of both ladders, tournaments are closed.</summary>
    private const int placementGamesThatLock = 2;

    /// <summary>A tournament never changes its kind.</summary>
    private static readonly PerGame<HashSet<TournamentID>> V1TournamentCache = new(static () => []);
    private static readonly PerGame<HashSet<TournamentID>> V2TournamentCache = new(static () => []);

    public static bool ProvidersAreInitialized => older.Initialized && newer.Initialized;

    public static ulong ProvidersVersion => older.Version + newer.Version;

    /// <summary>Those of the older kind first.</summary>
    public static IEnumerable<TournamentID> ActiveTournaments =>
        older.ActiveTournaments.Select(static one => one.ID!).Concat(newer.ActiveTournaments.Select(static one => one.TournamentID!));

    /// <summary>How many more matches open tournaments; 0 if they are open to the player.</summary>
    public static int MatchesUntilOpen
    {
        get
        {
            var leagues = LeagueProvider.Find();
            var left = Math.Min(leagues.GetInfo(VantrelLeagues.Constructed).GamesToPlay, leagues.GetInfo(VantrelLeagues.Expedition).GamesToPlay);
            return left >= placementGamesThatLock ? left - placementGamesThatLock + 1 : 0;
        }
    }

    private static AsyncTournamentsProvider older => AsyncTournamentsProvider.Find();

    private static TournamentsV2Provider newer => TournamentsV2Provider.Find();

    public static bool IsLegacyTournament(TournamentID id)
    {
        if (V1TournamentCache.Value.Contains(id))
        {
            return true;
        }

        if (V2TournamentCache.Value.Contains(id))
        {
            return false;
        }

        if (older.GetTournamentDefinition(id) is not null)
        {
            V1TournamentCache.Value.Add(id);
            return true;
        }

        if (newer.GetTournamentDefinition(id) is not null)
        {
            V2TournamentCache.Value.Add(id);
        }

        return false;
    }

    public static bool IsParticipating(TournamentID id) => IsLegacyTournament(id) ? older.IsParticipating(id) : newer.IsParticipating(id);

    /// <summary>
    /// Whether all play a round of it at the same time as one of another tournament in which the player still is. The matches of both would call them
    /// away from each other.
    /// </summary>
    public static bool MeetsAnotherCup(TournamentID id) =>
        findLiveRound(newer.GetTournamentDefinition(id)) is { } round && IsInCup(round.Start, round.End, except: round);

    /// <summary>Whether the player is in a tournament that can call them to a match at such a time. Cheap enough to ask in each frame.</summary>
    public static bool IsInCup(ZarnTime from, ZarnTime to, TournamentV2RoundData? except = null)
    {
        var all = newer.ActiveTournaments;

        for (var i = 0; i < all.Count; i++)
        {
            if (findLiveRound(all[i]) is { } round && round != except && round.Start < to && from < round.End && newer.IsParticipating(all[i].TournamentID!))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The tournament as the newer kind has it, whichever it is; null if nobody knows it.</summary>
    public static TournamentV2Definition? FindDefinition(TournamentID id) =>
        newer.GetTournamentDefinition(id) ?? (older.GetTournamentDefinition(id) is { } tournament ? OlderTournaments.Convert(tournament) : null);

    /// <summary>The player's run that goes on, or else the last one; null if there is none.</summary>
    public static TournamentV2Player? FindCurrentEntry(TournamentID id, bool requireActive = false) =>
        newer.GetEntryID(id, requireActive: true) ?? (requireActive ? null : newer.GetEntryID(id, requireActive: false))
        ?? (older.GetTournamentDefinition(id) is { } tournament
            && older.GetTournamentProgress(id) is { } run
            && !older.TournamentRunIsComplete(id) is var isActive
            && (isActive || !requireActive)
            ? OlderTournaments.Convert(run, tournament, isActive)
            : null);

    /// <summary>Null if nobody knows the tournament.</summary>
    public static TournamentDescriptionData? GetDescriptionData(TournamentID id) =>
        FindDefinition(id) is { } tournament ? new TournamentDescriptionData(tournament) : null;

    public static string GetInternalTournamentName(TournamentID id) =>
        (IsLegacyTournament(id) ? older.GetTournamentDefinition(id)?.Name : newer.GetTournamentDefinition(id)?.Name) ?? "";

    public static TournamentEntryID? CurrentEntryID(TournamentID id, bool requireActive) =>
        IsLegacyTournament(id) ? older.GetTournamentProgress(id)?.EntryID : newer.GetEntryID(id, requireActive)?.PlayerID;

    public static TournamentID? TournamentIDForEntry(TournamentEntryID entry) =>
        older.GetTournamentProgress(entry)?.TournamentDefID ?? newer.GetEntry(entry)?.TournamentID;

    public static bool EntryIsActive(TournamentEntryID entry) => older.GetTournamentProgress(entry) is not null || newer.GetEntry(entry) is { Active: true };

    public static IReadOnlyList<UnacknowledgedPack>? GetUnacknowledgedPacks(TournamentEntryID entry) => TournamentIDForEntry(entry) is not { } id ? null
        : IsLegacyTournament(id) ? older.GetUnacknowledgedPacks(entry)?.Packs
        : newer.GetUnacknowledgedPacks(entry)?.Packs;

    public static TournamentProgressData GetCurrentProgressData(TournamentID id) =>
        new(FindCurrentEntry(id, requireActive: true), VantrelTournamentTimeUtil.GetRoundToDisplay(FindDefinition(id)));

    public static TournamentLimitedFormatData GetCurrentLimitedFormatData(TournamentID id) =>
        new(IsLegacyTournament(id) ? FindDefinition(id)?.RoundData[0] : newer.GetActiveTournamentRound(id), FindCurrentEntry(id, requireActive: true));

    /// <summary>That of the round to display; null if it asks for none.</summary>
    public static DeckFormatID? GetCurrentDeckFormat(TournamentID id) => IsLegacyTournament(id)
        ? older.GetTournamentDefinition(id)?.Game?.Format
        : VantrelTournamentTimeUtil.GetRoundToDisplay(newer.GetTournamentDefinition(id))?.DeckFormats.FirstOrDefault();

    /// <summary>The one in which the player builds the next deck. In a round with several they play one after the other.</summary>
    public static DeckFormatID? GetFormatID(TournamentID id)
    {
        if (IsLegacyTournament(id))
        {
            return older.GetTournamentDefinition(id)?.Game?.Format;
        }

        var round = newer.GetActiveTournamentRound(id);

        if (round?.Settings?.DeckFormatIDs is { Length: > 0 } formats)
        {
            var matches = newer.GetEntryID(id, requireActive: true)?.SubRoundData
                .FirstOrDefault(one => (Guid)one.Key == (Guid)round.RoundID!).Value?.SubRoundMatches.Length ?? 1;
            return formats[Math.Clamp(matches - 1, 0, formats.Length - 1)];
        }

        var chosen = newer.GetTournamentDefinition(id)?.EntryData?.UserDeckFormats ?? [];
        return chosen.ElementAtOrDefault(Math.Min(round?.RoundNumber ?? 0, Math.Max(chosen.Length - 1, 0)));
    }

    /// <summary>Where no format is asked for no deck is legal.</summary>
    public static bool IsTournamentDeckValid(SerializableDeck? deck, TournamentID id) =>
        deck is not null && GetCurrentDeckFormat(id) is { } format && DeckConstants.DeckFormats.TryGetValue(format, out var limits)
        && DeckValidationFactory.GetLimitedTournamentValidator(limits).Validate(DeckUtil.StripPileSpecification(Pile.GetPiles(deck)));

    /// <summary>Whether a run has brought something that the player hasn't taken.</summary>
    public static bool RunPrizesAvailable(TournamentID? id, TournamentEntryID? entry) => id is not null && entry is not null && (!IsLegacyTournament(id)
        ? newer.HasUnclaimedRoundRewards(id)
        : older.GetTournamentProgress(id) is { EntryID: not null } run
            && older.TournamentRunIsComplete(id)
            && covers(older.GetTournamentDefinition(id)?.Run?.PrizeTable, run.Wins));

    /// <inheritdoc cref="RunPrizesAvailable"/>
    public static bool LeaderboardPrizesAvailable(TournamentID id, int playerRank) => !IsLegacyTournament(id)
        ? newer.GetUnclaimedLeaderboardRewards(id).Any()
        : VantrelTournamentTimeUtil.HasEnded(id) && VantrelTournamentTimeUtil.IsVisible(id) && !older.HasClaimedLeaderboardRewards(id)
            && covers(older.GetTournamentDefinition(id)?.Leaderboard?.PrizeTable, playerRank);

    /// <summary>Whether tournaments are open to the player at all. Which one it is only decides by which switch.</summary>
    public static bool CanShowTournament(TournamentID id) =>
        (IsLegacyTournament(id) ? Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("eventfeature") : newer.FeatureEnabled)
        && MatchesUntilOpen == 0 && (older.ActiveTournaments.Count > 0 || newer.ActiveTournaments.Count > 0);

    /// <summary>What matters most to the player comes first: prizes that wait, their runs, then what they can enter, the soonest to close first.</summary>
    public static int TournamentSort(TournamentID x, TournamentID y) => rankOf(x).CompareTo(rankOf(y));

    /// <summary>The time until then in days, hours and whole minutes, rounded up.</summary>
    public static string GetTimeDisplayFromZarnTime(ZarnTime? time) =>
        time is { } end ? GetTimeDisplayFromTimeSpan(TimeSpan.FromMinutes(Math.Ceiling((end - VantrelTournamentTimeUtil.Now).TotalMinutes))) : "";

    public static string GetTimeDisplayFromTimeSpan(TimeSpan? span) => span is { } time
        ? string.Create(CultureInfo.CurrentCulture, $"{time.Days:00}{L.LT(DAYS)} {time.Hours:00}{L.LT(HOURS)} {time.Minutes:00}{L.LT(MINUTES)}")
        : "";

    private static TournamentV2RoundData? findLiveRound(TournamentV2Definition? tournament) =>
        Array.Find(tournament?.RoundData ?? [], static round => round.IsSynchronous);

    private static bool covers(AsyncTournamentPrize[]? prizes, int value) => prizes?.Any(prize => prize.Covers(value)) == true;

    private static (bool OwesNothing, bool IsAway, int Phase, long UntilClosed) rankOf(TournamentID id)
    {
        var (hasOpened, hasClosed) = (VantrelTournamentTimeUtil.EntryHasOpened(id), VantrelTournamentTimeUtil.EntryHasClosed(id));
        return (
            !newer.HasUnclaimedRoundRewards(id) && !LeaderboardPrizesAvailable(id, -1),
            !IsParticipating(id),
            hasOpened && !hasClosed ? 1 : hasClosed && !VantrelTournamentTimeUtil.HasEnded(id) ? 2 : hasOpened ? 4 : 3,
            VantrelTournamentTimeUtil.GetEntryClosingTime(id).Timestamp);
    }
}
