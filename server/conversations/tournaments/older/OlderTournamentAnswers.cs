/*
 * Shapes tournaments and runs into the messages of the older kind. AsyncTournamentDefinition.Of
 * turns a held tournament into nested records for leaderboard, run, game, limited cards and
 * league, borrowing the conversions for fees, prizes and format from TournamentV2Definition.
 * AsyncTournamentProgress.Of does the same for one player's run. The remaining records are plain
 * messages, two of which are offers of rewards.
 */
using vantrel.server.decks;
using vantrel.server.rewards;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>
/// A progress entry names its tournament by TournamentDefID, so the two arrays need neither the
/// same order nor the same length.
/// </summary>
internal sealed record ActiveAsyncTournaments(AsyncTournamentDefinition[] TournamentDefinitions, AsyncTournamentProgress[] TournamentProgress);

/// <summary>A tournament as clients know the older kind.</summary>
[KeysAsWritten]
internal sealed record AsyncTournamentDefinition(Guid ID, string Name, LocalizableText Title, LocalizableText Description, string Img, string Background)
{
    /// <summary>
    /// Unix time in milliseconds, like the four below. It is set to the same moment as StartTime,
    /// so there is no stretch of preview.
    /// </summary>
    public long PreviewTime { get; init; }

    public long StartTime { get; init; }

    /// <summary>
    /// Taken from LastStart, while ResolutionTime is taken from End, so that entering can stop
    /// before the tournament does.
    /// </summary>
    public long EntryClosingTime { get; init; }

    public long ResolutionTime { get; init; }

    public long DisappearTime { get; init; }

    public int MaxRuns { get; init; }

    public required AsyncTournamentLeaderboard Leaderboard { get; init; }

    public required AsyncTournamentRun Run { get; init; }

    public bool Active => true;

    public required AsyncTournamentGameOptions Game { get; init; }

    /// <summary>
    /// Null unless the decks are sealed, drafted or those of a league.
    /// </summary>
    public AsyncTournamentLimitedOptions? Limited { get; init; }

    public AsyncTournamentLeagueOptions? League { get; init; }

    public string PrizeBy => "Wins";

    /// <param name="packs">Between which players choose, where they get any.</param>
    public static AsyncTournamentDefinition Of(HeldTournament held, Guid[] packs) => new(
        held.ID, held.Of.Name, $"{held.Of.TextKey}.title", held.Of.TextOf("words"), held.Of.Picture, held.Of.Picture)
    {
        PreviewTime = held.Start.ToUnixTimeMilliseconds(),
        StartTime = held.Start.ToUnixTimeMilliseconds(),
        EntryClosingTime = held.LastStart.ToUnixTimeMilliseconds(),
        ResolutionTime = held.End.ToUnixTimeMilliseconds(),
        DisappearTime = held.Disappears.ToUnixTimeMilliseconds(),
        MaxRuns = held.Of.Runs,
        Leaderboard = new AsyncTournamentLeaderboard(1, 1, 0, TournamentV2Definition.prizesOf(held.Of.RankPrizes)),
        Run = new AsyncTournamentRun(
            TournamentV2Definition.feesOf(held.Of.Fees), TournamentV2Definition.prizesOf(held.Of.Prizes),
            held.Of.BuildsDeck, held.Of.Wins, held.Of.Losses, held.Of.Games),
        Game = new AsyncTournamentGameOptions(TournamentV2Definition.formatOf(held).ID, "SingleGame"),
        Limited = held.Of.Decks switch
        {
            DeckSource.Sealed => new AsyncTournamentLimitedOptions("SelectedSealedProduct") { SelectedProduct = packs },
            DeckSource.Drafted => new AsyncTournamentLimitedOptions("Draft"),
            DeckSource.League => new AsyncTournamentLimitedOptions("RandomSealedProduct") { RandomProduct = [held.Of.League!.Products[0]] },
            _ => null,
        },
        League = held.Of.League is { } league ? AsyncTournamentLeagueOptions.Of(held, league) : null,
    };
}

/// <summary>
/// AsyncTournamentDefinition.Of passes 1 for a win and 0 for a loss, and the prizes here are those
/// by rank; the prizes of a single run are in AsyncTournamentRun.
/// </summary>
[KeysAsWritten]
internal sealed record AsyncTournamentLeaderboard(int Runs, int WinValue, int LossValue, AsyncTournamentPrize[] PrizeTable);

/// <summary>
/// AllowDeckSwitching is filled from BuildsDeck, the same flag for which joining ignores the
/// player's own decks.
/// </summary>
[KeysAsWritten]
internal sealed record AsyncTournamentRun(
    AsyncTournamentEntryFee[] EntryFee, AsyncTournamentPrize[] PrizeTable, bool AllowDeckSwitching, int MaxWins, int MaxLosses, int MaxGames);

[KeysAsWritten]
internal sealed record AsyncTournamentGameOptions(Guid Format, string MatchStructure);

/// <summary>
/// LimitedType decides which array is filled: SelectedProduct for "SelectedSealedProduct",
/// RandomProduct for "RandomSealedProduct", and neither for "Draft".
/// </summary>
[KeysAsWritten]
internal sealed record AsyncTournamentLimitedOptions(string LimitedType)
{
    public Guid[]? SelectedProduct { get; init; }

    /// <summary>
    /// The outer array has a single entry, the league's first products. The later ones are in
    /// ProductsPerInterval.
    /// </summary>
    public Guid[][]? RandomProduct { get; init; }
}

/// <param name="Interval">In milliseconds.</param>
/// <param name="ProductsPerInterval">Those of the first one are with the cards that are handed out.</param>
[KeysAsWritten]
internal sealed record AsyncTournamentLeagueOptions(int GamesPerInterval, long Interval, Guid[][] ProductsPerInterval, int TiebreakerGamesPerInterval)
{
    /// <summary>
    /// The league's whole length is split evenly by its number of products, of which there must be
    /// at least one. With 4 products over 28 days, 2,419,200,000 / 4 gives 604,800,000
    /// milliseconds, or 7 days; a remainder is dropped. Skipping the first leaves 3 entries for the
    /// 3 later intervals.
    /// </summary>
    public static AsyncTournamentLeagueOptions Of(HeldTournament held, League league) => new(
        league.Matches, (long)(held.End - held.Start).TotalMilliseconds / league.Products.Count, [.. league.Products.Skip(1)], league.Tiebreakers);
}

/// <summary>A run as its player's client knows it.</summary>
[KeysAsWritten]
internal sealed record AsyncTournamentProgress(
    Guid TournamentDefID, Guid EntryID, SerializableDeck? Deck, int Wins, int Losses, int Tiebreakers, Guid[] LimitedCollection)
{
    /// <summary>
    /// The arguments go by position, and the three counts are all integers, so a swap of wins,
    /// losses and tiebreakers would still compile.
    /// </summary>
    public static AsyncTournamentProgress Of(TournamentRun run) => new(run.Tournament, run.ID, run.Deck, run.Wins, run.Losses, run.Tiebreakers, run.Collection);
}

internal sealed record AsyncTournamentJoined(Guid TournamentID, Guid EntryID, SerializableDeck? Deck, AsyncTournamentProgress Progress);

/// <param name="Rank">From 0.</param>
internal sealed record AsyncTournamentProgressUpdated(Guid TournamentID, Guid EntryID, int Wins, int Losses, int Rank, int Tiebreakers);

internal sealed record AsyncTournamentRewards(Guid EntryID, int Wins, int Losses, IReadOnlyList<Reward> Rewards) : Offer;

/// <inheritdoc cref="AsyncTournamentProgressUpdated"/>
internal sealed record AsyncTournamentLeaderboardRewards(Guid TournamentID, int Rank, IReadOnlyList<Reward> Rewards) : Offer;
