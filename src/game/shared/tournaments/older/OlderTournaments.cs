/*
 * Turns an older definition and a player's run into the newer records, so that the same screens
 * can show both. One Convert builds a definition with a single round, and the other builds a
 * player entry with its matches. Both make the round's identifier from the tournament's Guid,
 * which is how an entry finds its round. Nothing is stored here, but the session options and the
 * player's account are looked up while converting. Leagues are cut into intervals by intervalsOf.
 */
using vantrel.login;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Writes tournaments of the older kind like newer ones, so that whatever shows these shows them too.</summary>
public static class OlderTournaments
{
    /// <summary>Of a match in the history.</summary>
    private const string won = "Win";

    /// <summary>
    /// Stands as the winner when a match wasn't won and its opponent isn't known, so that it isn't
    /// taken for the player's win.
    /// </summary>
    private static readonly AccountID nobody = new(Guid.Empty);

    /// <summary>It has one round, which has the tournament's own identifier.</summary>
    public static TournamentV2Definition Convert(AsyncTournamentDefinition tournament)
    {
        var (run, limited) = (tournament.Run, tournament.Limited);
        // A list of one or none, used both for the entry and for the round.
        var formats = tournament.Game?.Format is { } format ? (DeckFormatID[])[format] : [];
        // Short texts get identifiers made from the description's: one with the ID "x" gives
        // "x.tile" and "x.details1". UserDeckFormats is filled only if no cards are handed out and
        // the deck can't be switched during the run. PrizeBufferTime is zero until the session
        // options have come.
        return new TournamentV2Definition
        {
            TournamentID = tournament.ID,
            Name = tournament.Name,
            Active = tournament.Active,
            DescriptionData = new()
            {
                Title = tournament.Title,
                Description = tournament.Description,
                ShortDescription = partOf(tournament.Description, "tile"),
                Details = [partOf(tournament.Description, "details1"), partOf(tournament.Description, "details2"), partOf(tournament.Description, "details3")],
                Image = tournament.Img,
                Background = tournament.Background,
                URL = tournament.URL,
            },
            EntryData = new()
            {
                EntryFees = run?.EntryFee,
                UserDeckFormats = limited is null && run is { AllowDeckSwitching: false } ? formats : [],
                EntryStartTime = tournament.StartTime,
                EntryEndTime = tournament.EntryClosingTime,
                MaxJoins = tournament.MaxRuns,
            },
            TimingData = new() { BecomeVisibleTime = tournament.PreviewTime, DisappearTime = tournament.DisappearTime },
            LeaderboardData = new()
            {
                Runs = tournament.Leaderboard?.Runs ?? 0,
                WinValue = tournament.Leaderboard?.WinValue ?? 0,
                LossValue = tournament.Leaderboard?.LossValue ?? 0,
                PrizeTable = tournament.Leaderboard?.PrizeTable,
                PrizeBufferTime = Finder.FindOrThrow<SessionOptions>() is { Initialized: true } options ? options.LeaderboardBuffer : TimeSpan.Zero,
            },
            RoundData =
            [
                new()
                {
                    // Must be made as in the other Convert, or the entry's Round would match
                    // nothing. For the format below, a league comes first; otherwise "Async" and
                    // the limited type are joined and looked up by name, and AsyncConstructed is
                    // taken if that names nothing. Limits fall back to -1, which means none, when
                    // the tournament has no run rules.
                    RoundID = new TournamentRoundID((Guid)tournament.ID!),
                    RoundFormat = tournament.League is not null ? TournamentV2RoundFormats.League
                        : EnumUtil.TryParse<TournamentV2RoundFormats>($"Async{limited?.LimitedType}", out var kind)
                            ? kind
                            : TournamentV2RoundFormats.AsyncConstructed,
                    LimitedData = limited is null ? null : new()
                    {
                        LimitedType = limited.LimitedType,
                        DraftFormat = limited.DraftFormat,
                        RandomProduct = limited.RandomProduct,
                        SelectedProduct = limited.SelectedProduct,
                        AdditionalProducts = limited.AdditionalProduct,
                        RandomDeck = limited.RandomDeck,
                        SelectedDeck = limited.SelectedDeck,
                        Keep = limited.Keep,
                    },
                    LeagueData = tournament.League is { } league ? new() { Intervals = [.. intervalsOf(tournament, league)] } : null,
                    PrizeTable = run?.PrizeTable,
                    PrizeBy = tournament.PrizeBy,
                    AllowDeckSwitching = run?.AllowDeckSwitching ?? false,
                    DeckFormatIDs = formats,
                    RoundStartTime = tournament.StartTime,
                    RoundEndTime = tournament.ResolutionTime,
                    RoundLastGameStartTime = tournament.EntryClosingTime,
                    MaxWins = run?.MaxWins ?? -1,
                    MaxLosses = run?.MaxLosses ?? -1,
                    MaxGames = run?.MaxGames ?? -1,
                },
            ],
        };
    }

    /// <param name="run">The player's.</param>
    /// <param name="tournament">In which it is.</param>
    /// <param name="isActive">Whether it goes on.</param>
    /// <param name="games">Its matches; null if nobody has asked for them, so that only their number is known.</param>
    public static TournamentV2Player Convert(
        AsyncTournamentProgress run, AsyncTournamentDefinition tournament, bool isActive, IReadOnlyList<AsyncTournamentGameHistory>? games = null)
    {
        // Used for the player's side of each match and as the winner of those won.
        var own = AccountProvider.Find().Account.AccountID;
        // A history counts only if its length equals wins plus losses. If it is missing or out of
        // step, placeholders take its place, wins first: 3 wins and 2 losses give five matches, of
        // which the first three are won. The order is then made up, but the totals are right.
        games = games?.Count == run.Wins + run.Losses ? games
            : [.. Enumerable.Range(0, run.Wins + run.Losses).Select(i => new AsyncTournamentGameHistory { GameResult = i < run.Wins ? won : "" })];
        // Start times aren't known, so each match gets the tournament's start plus its index in
        // milliseconds: the third begins 2 ms after it. That keeps them distinct and in order.
        // Anything but "Win" counts for the opponent.
        return new TournamentV2Player
        {
            PlayerID = run.EntryID,
            TournamentID = run.TournamentDefID,
            AccountID = own,
            Wins = run.Wins,
            Losses = run.Losses,
            Tiebreakers = run.Tiebreakers,
            Decks = run.Deck is { } deck ? [deck] : null,
            Collection = run.LimitedCollection,
            Active = isActive,
            RunCount = 1,
            Round = new TournamentRoundID((Guid)tournament.ID!),
            Matches = [.. games.Select((game, i) => new TournamentV2Match
            {
                Players = [new() { AccountID = own }, new() { AccountID = game.OpponentID, DisplayName = game.OpponentName }],
                Winner = game.GameResult == won ? own : game.OpponentID ?? nobody,
                StartTime = tournament.StartTime + TimeSpan.FromMilliseconds(i),
            })],
        };
    }

    /// <summary>The figures that it names are those of the whole.</summary>
    private static LocalizableTextVariables partOf(LocalizableText? description, string name) =>
        new($"{description?.ID}.{name}", (description as LocalizableTextVariables)?.TextVars);

    /// <summary>The cards that are handed out first belong to the first one, and the last one lasts until the tournament is over.</summary>
    private static IEnumerable<TournamentV2LeagueIntervalData> intervalsOf(AsyncTournamentDefinition tournament, AsyncTournamentLeagueOptions league)
    {
        // The random product's groups are flattened into one list for the first interval. There is
        // thus at least one interval, even if it gives nothing and ProductsPerInterval is empty.
        ArchetypeID[][] products = [[.. (tournament.Limited?.RandomProduct ?? []).SelectMany(static one => one)], .. league.ProductsPerInterval];
        var (start, length) = (tournament.StartTime, TimeSpan.FromMilliseconds(league.Interval));

        // The start moves on by the full length even if the end was cut, so intervals keep to the
        // league's rhythm.
        for (var i = 0; i < products.Length; i++, start += length)
        {
            // With three intervals of 7 days and a resolution on day 30, they run over days 0 to
            // 7, 7 to 14 and 14 to 30. With a resolution on day 10, the second already ends there.
            yield return new()
            {
                StartTime = start,
                EndTime = i == products.Length - 1 || start + length > tournament.ResolutionTime ? tournament.ResolutionTime : start + length,
                GamesPerInterval = league.GamesPerInterval,
                TiebreakerGamesPerInterval = league.TiebreakerGamesPerInterval,
                ProductsGivenAtStart = products[i],
            };
        }
    }
}
