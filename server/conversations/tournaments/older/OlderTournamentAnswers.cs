using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.rewards;
using vantrel.server.wire;
using vantrel.server.tournaments;

namespace vantrel.server.conversations.tournaments.older;

internal sealed record ActiveAsyncTournaments(AsyncTournamentDefinition[] TournamentDefinitions, AsyncTournamentProgress[] TournamentProgress);

/// <summary>A tournament as clients know the older kind.</summary>
[KeysAsWritten]
internal sealed record AsyncTournamentDefinition(Guid ID, string Name, LocalizableText Title, LocalizableText Description, string Img, string Background)
{
    public long PreviewTime { get; init; }

    public long StartTime { get; init; }

    public long EntryClosingTime { get; init; }

    public long ResolutionTime { get; init; }

    public long DisappearTime { get; init; }

    public int MaxRuns { get; init; }

    public required AsyncTournamentLeaderboard Leaderboard { get; init; }

    public required AsyncTournamentRun Run { get; init; }

    public bool Active => true;

    public required AsyncTournamentGameOptions Game { get; init; }

    public AsyncTournamentLimitedOptions? Limited { get; init; }

    public string PrizeBy => "Wins";

    /// <param name="packs">Between which players choose, where they get any.</param>
    public static AsyncTournamentDefinition Of(HeldTournament held, Guid[] packs) => new(
        held.ID, held.Of.Name, $"{held.Of.TextKey}.title", $"{held.Of.TextKey}.words", held.Of.Picture, held.Of.Picture)
    {
        PreviewTime = held.Start.ToUnixTimeMilliseconds(),
        StartTime = held.Start.ToUnixTimeMilliseconds(),
        EntryClosingTime = held.LastStart.ToUnixTimeMilliseconds(),
        ResolutionTime = held.End.ToUnixTimeMilliseconds(),
        DisappearTime = held.Disappears.ToUnixTimeMilliseconds(),
        MaxRuns = held.Of.Runs,
        Leaderboard = new AsyncTournamentLeaderboard(1, 1, 0, TournamentV2Definition.prizesOf(held.Of.RankPrizes)),
        Run = new AsyncTournamentRun(
            TournamentV2Definition.feesOf(held.Of.Fees), TournamentV2Definition.prizesOf(held.Of.Prizes), held.Of.Decks == DeckSource.Sealed, held.Of.Wins, held.Of.Losses, held.Of.Games),
        Game = new AsyncTournamentGameOptions((held.Of.Decks == DeckSource.Sealed ? DeckFormat.Draft : DeckFormat.Constructed).ID, "SingleGame"),
        Limited = held.Of.Decks == DeckSource.Sealed ? new AsyncTournamentLimitedOptions("SelectedSealedProduct", packs) : null,
    };
}

[KeysAsWritten]
internal sealed record AsyncTournamentLeaderboard(int Runs, int WinValue, int LossValue, AsyncTournamentPrize[] PrizeTable);

[KeysAsWritten]
internal sealed record AsyncTournamentRun(
    AsyncTournamentEntryFee[] EntryFee, AsyncTournamentPrize[] PrizeTable, bool AllowDeckSwitching, int MaxWins, int MaxLosses, int MaxGames);

[KeysAsWritten]
internal sealed record AsyncTournamentGameOptions(Guid Format, string MatchStructure);

[KeysAsWritten]
internal sealed record AsyncTournamentLimitedOptions(string LimitedType, Guid[] SelectedProduct);

/// <summary>A run as its player's client knows it.</summary>
[KeysAsWritten]
internal sealed record AsyncTournamentProgress(Guid TournamentDefID, Guid EntryID, SerializableDeck? Deck, int Wins, int Losses, Guid[] LimitedCollection)
{
    public static AsyncTournamentProgress Of(Run run) => new(run.Tournament, run.ID, run.Deck, run.Wins, run.Losses, run.Collection);
}

internal sealed record AsyncTournamentJoined(Guid TournamentID, Guid EntryID, SerializableDeck? Deck, AsyncTournamentProgress Progress);

/// <param name="Rank">From 0.</param>
internal sealed record AsyncTournamentProgressUpdated(Guid TournamentID, Guid EntryID, int Wins, int Losses, int Rank);

internal sealed record AsyncTournamentRewards(Guid EntryID, int Wins, int Losses, IReadOnlyList<Reward> Rewards) : IOffer;

/// <inheritdoc cref="AsyncTournamentProgressUpdated"/>
internal sealed record AsyncTournamentLeaderboardRewards(Guid TournamentID, int Rank, IReadOnlyList<Reward> Rewards) : IOffer;
