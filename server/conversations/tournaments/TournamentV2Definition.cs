/*
 * Turns a HeldTournament, and the template behind it in held.Of, into the nested records that
 * clients read. TournamentV2Definition.Of fills the outer record and leaves the rounds to
 * TournamentV2RoundData.AllOf, which picks the round played at any time, the live round, or both.
 * Each kind of round has its own factory, and both go back to prizesOf for their prize tables. The
 * remaining records only give the data its shape. Nothing is kept between calls, and moments go
 * out as Unix milliseconds.
 */
using vantrel.server.decks;
using vantrel.server.economy.ledger;
using vantrel.server.rewards;
using vantrel.server.tournaments;
using vantrel.server.wire;
using vantrel.server.tournaments.live;

namespace vantrel.server.conversations.tournaments;

/// <summary>A tournament as clients know it.</summary>
[KeysAsWritten]
internal sealed record TournamentV2Definition(
    Guid TournamentID,
    string Name,
    TournamentV2DescriptionData DescriptionData,
    TournamentV2EntryData EntryData,
    TournamentV2TimingData TimingData,
    TournamentV2RoundData[] RoundData,
    TournamentV2LeaderboardData LeaderboardData,
    bool Active,
    Dictionary<string, AlternativeTournamentV2EntryData> AlternativeEntryMethods)
{
    /// <summary>Clients list who goes on from a qualifier in place of its standings.</summary>
    public string TournamentType { get; init; } = "Standard";

    /// <param name="hasQualified">Whether the player's points are enough for its live round.</param>
    public static TournamentV2Definition Of(HeldTournament held, bool hasQualified) => new(
        held.ID,
        held.Of.Name,
        new TournamentV2DescriptionData(
            $"{held.Of.TextKey}.title",
            held.Of.TextOf("words"),
            held.Of.TextOf("short"),
            held.Of.Picture,
            held.Of.Picture,
            [
                held.Of.TextOf("rule1"), held.Of.TextOf("rule2"),
                !held.Of.HasQualifier ? held.Of.TextOf("rule3") : hasQualified ? "tournaments.live.points.enough" : "tournaments.live.points",
            ])
        {
            URL = held.Of.Page,
        },
        new TournamentV2EntryData(
            feesOf(held.Of.Fees),
            held.Of.Decks is DeckSource.Own or DeckSource.Hero ? [formatOf(held).ID] : [],
            held.Start.ToUnixTimeMilliseconds(),
            held.LastStart.ToUnixTimeMilliseconds(),
            held.Of.Runs,
            held.Warning.ToUnixTimeMilliseconds(),
            held.Of.IsForRegistered),
        new TournamentV2TimingData(held.Start.ToUnixTimeMilliseconds(), held.Disappears.ToUnixTimeMilliseconds()),
        TournamentV2RoundData.AllOf(held),
        new TournamentV2LeaderboardData(1, "Overwrite", 1, 0, prizesOf(held.Of.RankPrizes), 0),
        true,
        held.Of.OtherWays.ToDictionary(static way => way.Key, static way => new AlternativeTournamentV2EntryData(feesOf(way.Value))));

    /// <summary>By which rules the decks of its first round are built.</summary>
    internal static DeckFormat formatOf(HeldTournament held) =>
        held.Of.BuildsDeck ? DeckFormat.Draft : held.Of.Decks == DeckSource.Hero ? DeckFormat.HeroLeague : DeckFormat.Constructed;

    /// <summary>
    /// Serves the leaderboard and the rounds alike, keeping the order of the ranges and their
    /// bounds as they are. No ranges give an empty table, not null.
    /// </summary>
    internal static AsyncTournamentPrize[] prizesOf(IEnumerable<PrizeRange> ranges) =>
        [.. ranges.Select(static range => new AsyncTournamentPrize(range.Start, range.End, [.. range.Rewards]))];

    /// <summary>
    /// The entry fees and those of the other ways in both pass through here, so a currency has the
    /// same name in either. Without fees the array is empty.
    /// </summary>
    internal static AsyncTournamentEntryFee[] feesOf(IEnumerable<Money> fees) =>
        [.. fees.Select(static fee => new AsyncTournamentEntryFee(JoinTournamentV2.NameOf(fee.Currency), fee.Amount))];
}

/// <summary>
/// Of gives one picture as both Image and Background. Details has three lines, and the third
/// depends on the player: without a qualifier it is rule3, otherwise it tells whether their points
/// are enough. With a qualifier and hasQualified false, for example, it is
/// "tournaments.live.points".
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2DescriptionData(
    LocalizableText Title, LocalizableText Description, LocalizableText ShortDescription, string Image, string Background, LocalizableText[] Details)
{
    /// <summary>Where players read more.</summary>
    public string? URL { get; init; }
}

/// <summary>
/// UserDeckFormats has one ID if the decks are the player's own or a hero's, and is empty
/// otherwise. Entry ends at LastStart, not at End, because a run begun later couldn't start a game
/// any more.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2EntryData(
    AsyncTournamentEntryFee[] EntryFees, Guid[] UserDeckFormats, long EntryStartTime, long EntryEndTime, int MaxJoins, long EntryWarningTime,
    bool RequireRegistration);

/// <summary>
/// One way in besides the usual fees; its name is the key in AlternativeEntryMethods, not a part of
/// this record.
/// </summary>
[KeysAsWritten]
internal sealed record AlternativeTournamentV2EntryData(AsyncTournamentEntryFee[] EntryFees);

/// <summary>
/// Parameter names become property names, so the lower case of amount matters to whoever reads the
/// written keys.
/// </summary>
[KeysAsWritten]
internal sealed record AsyncTournamentEntryFee(string Currency, int amount);

/// <summary>
/// The tournament becomes visible at the same moment as entry opens, since both come from
/// held.Start. It disappears at a moment of its own, apart from the end of its rounds.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2TimingData(long BecomeVisibleTime, long DisappearTime);

/// <param name="PrizeBufferTime">In milliseconds.</param>
[KeysAsWritten]
internal sealed record TournamentV2LeaderboardData(
    int Runs, string LeaderboardMultiRunHandling, int WinValue, int LossValue, AsyncTournamentPrize[] PrizeTable, long PrizeBufferTime);

/// <summary>
/// What Start and End count depends on the table: wins in that of a round, ranks in that of the
/// leaderboard.
/// </summary>
[KeysAsWritten]
internal sealed record AsyncTournamentPrize(int Start, int End, Reward[] Rewards);

/// <summary>A round of a tournament.</summary>
[KeysAsWritten]
internal sealed record TournamentV2RoundData(Guid RoundID, string RoundFormat)
{
    /// <summary>
    /// Null where the decks aren't limited. A live round has it only if its decks are drafted.
    /// </summary>
    public TournamentV2LimitedData? LimitedData { get; init; }

    /// <summary>
    /// Null unless the tournament has a League; LiveOf leaves it null even then.
    /// </summary>
    public TournamentV2LeagueData? LeagueData { get; init; }

    public AsyncTournamentPrize[] PrizeTable { get; init; } = [];

    /// <summary>
    /// Filled by LiveOf alone, so it is null in a round that is played at any time.
    /// </summary>
    public TournamentV2SynchronousData? SynchronousData { get; init; }

    public TournamentV2DescriptionData? DescriptionData { get; init; }

    public string StartStrategy => "Timed";

    /// <summary>
    /// Counts from 0 and agrees with the place in the array of AllOf: a live round is 1 after a
    /// qualifier and 0 when it stands alone.
    /// </summary>
    public int RoundNumber { get; init; }

    /// <summary>
    /// Decks built from the cards of a run may change in both kinds of round. A live round also
    /// allows it for DeckSource.Each, where a deck is chosen for each match.
    /// </summary>
    public bool AllowDeckSwitching { get; init; }

    /// <summary>
    /// Holds exactly one ID from either factory. A live round uses Draft or Constructed, while the
    /// other kind may also use HeroLeague through formatOf.
    /// </summary>
    public Guid[] DeckFormatIDs { get; init; } = [];

    public long RoundStartTime { get; init; }

    public long RoundEndTime { get; init; }

    /// <summary>
    /// In a live round it equals RoundEndTime, as both are held.Over. In the other kind it is
    /// LastStart, the moment when entry ends too.
    /// </summary>
    public long RoundLastGameStartTime { get; init; }

    public int MaxWins { get; init; }

    /// <summary>
    /// One loss puts a player out of a bracket. With three parts, a bracket gives MaxWins -1,
    /// MaxLosses 1 and MaxGames 3; Swiss pairing gives -1, -1 and 3.
    /// </summary>
    public int MaxLosses { get; init; }

    public int MaxGames { get; init; }

    public string MatchStructure => "SingleGame";

    public string PrizeBy => "Wins";

    /// <summary>
    /// The order of the cases counts. Without Live there is one round whatever HasQualifier says,
    /// and LiveOf, which would throw, isn't reached. With both, the qualifier has to come first to
    /// match RoundNumber.
    /// </summary>
    public static TournamentV2RoundData[] AllOf(HeldTournament held) => held.Of switch
    {
        { Live: null } => [Of(held)],
        { HasQualifier: true } => [Of(held), LiveOf(held)],
        _ => [LiveOf(held)],
    };

    /// <summary>The round that all play at the same time.</summary>
    public static TournamentV2RoundData LiveOf(HeldTournament held) => held.Of.Live is not { } live
        ? throw new ArgumentException("It has none.")
        : new(held.LiveRoundID, held.Of.Decks == DeckSource.Drafted ? "SynchronousDraft" : "Synchronous")
        {
            LimitedData = held.Of.Decks == DeckSource.Drafted ? new TournamentV2LimitedData("Draft") : null,
            SynchronousData = new TournamentV2SynchronousData(
                2,
                live.Seats,
                live.Pairing == Pairing.Bracket ? "SingleElimination" : "Swiss",
                live.Parts,
                [(long)LiveRules.Break.TotalMilliseconds],
                (long)(LiveRules.Call + LiveRules.LongestMatch).TotalMilliseconds),

            // Where players had to qualify, those are for the wins before.
            PrizeTable = held.Of.HasQualifier ? [] : TournamentV2Definition.prizesOf(held.Of.Prizes),
            RoundNumber = held.Of.HasQualifier ? 1 : 0,
            AllowDeckSwitching = held.Of.Decks == DeckSource.Each || held.Of.BuildsDeck,
            DeckFormatIDs = [held.Of.BuildsDeck ? DeckFormat.Draft.ID : DeckFormat.Constructed.ID],
            RoundStartTime = held.LiveStart.ToUnixTimeMilliseconds(),
            RoundEndTime = held.Over.ToUnixTimeMilliseconds(),
            RoundLastGameStartTime = held.Over.ToUnixTimeMilliseconds(),
            MaxWins = -1,
            MaxLosses = live.Pairing == Pairing.Bracket ? 1 : -1,
            MaxGames = live.Parts,
        };

    /// <summary>The round that is played whenever one likes.</summary>
    public static TournamentV2RoundData Of(HeldTournament held) => new(held.RoundID, held.Of.Decks switch
    {
        DeckSource.Own => "AsyncConstructed",
        DeckSource.Lent => "AsyncRandomSealedDeck",
        DeckSource.League => "League",
        DeckSource.Drafted => "AsyncDraft",
        DeckSource.Hero => "Hero",
        _ => "AsyncSelectedSealedProduct",
    })
    {
        // Has to go with the round format chosen above: Lent, for example, gives
        // "AsyncRandomSealedDeck" there and "RandomSealedDeck" here. A DeckSource that neither
        // switch names falls to the selected sealed product in both, without an error, so a new
        // one needs a look at each.
        LimitedData = held.Of.Decks switch
        {
            DeckSource.Own or DeckSource.League or DeckSource.Hero => null,
            DeckSource.Lent => new TournamentV2LimitedData("RandomSealedDeck"),
            DeckSource.Drafted => new TournamentV2LimitedData("Draft"),
            _ => new TournamentV2LimitedData("SelectedSealedProduct"),
        },
        PrizeTable = TournamentV2Definition.prizesOf(held.Of.Prizes),
        LeagueData = held.Of.League is { } league
            ? new TournamentV2LeagueData([.. league.IntervalsOf(held).Select(interval => TournamentV2LeagueIntervalData.Of(interval, league))])
            : null,
        AllowDeckSwitching = held.Of.BuildsDeck,
        DeckFormatIDs = [TournamentV2Definition.formatOf(held).ID],
        RoundStartTime = held.Start.ToUnixTimeMilliseconds(),
        RoundEndTime = held.End.ToUnixTimeMilliseconds(),
        RoundLastGameStartTime = held.LastStart.ToUnixTimeMilliseconds(),
        MaxWins = held.Of.Wins,
        MaxLosses = held.Of.Losses,
        MaxGames = held.Of.Games,
    };
}

[KeysAsWritten]
internal sealed record TournamentV2LimitedData(string LimitedType);

/// <param name="DelayBetweenSubRounds">In milliseconds.</param>
/// <param name="MaxSubRoundLength">In milliseconds.</param>
[KeysAsWritten]
internal sealed record TournamentV2SynchronousData(
    int MinSize, int MaxSize, string PairingStrategy, int SubRounds, long[] DelayBetweenSubRounds, long MaxSubRoundLength);

/// <summary>
/// One entry for each interval that League.IntervalsOf gives, in the same order.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2LeagueData(TournamentV2LeagueIntervalData[] Intervals);

/// <param name="KeepProducts">Whether they stay the player's when the league is over.</param>
[KeysAsWritten]
internal sealed record TournamentV2LeagueIntervalData(
    Guid IntervalID, long StartTime, long EndTime, int GamesPerInterval, int TiebreakerGamesPerInterval, Guid[] ProductsGivenAtStart, bool KeepProducts)
{
    /// <summary>
    /// Times and products are the interval's own, but the numbers of games come from the league and
    /// so are equal in all its intervals. With Matches at 5 and three intervals, each of the three
    /// says 5.
    /// </summary>
    public static TournamentV2LeagueIntervalData Of(Interval interval, League league) => new(
        interval.ID, interval.Start.ToUnixTimeMilliseconds(), interval.End.ToUnixTimeMilliseconds(),
        league.Matches, league.Tiebreakers, interval.Products, KeepProducts: false);
}
