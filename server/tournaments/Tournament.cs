using vantrel.server.cards;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.rewards;
using vantrel.server.tournaments.live;
using vantrel.server.wire;

namespace vantrel.server.tournaments;

/// <summary>A tournament as the content has it. It is held again and again.</summary>
/// <param name="Name">Under which its texts stand.</param>
internal sealed record Tournament(string Name)
{
    /// <summary>How long it is held, in days.</summary>
    public int Days { get; init; }

    /// <summary>How often its live round begins, if it isn't held for days. It can be entered as long before.</summary>
    public int Minutes { get; init; }

    /// <summary>The round that all play at the same time; null if there is none.</summary>
    public LiveRules? Live { get; init; }

    /// <summary>Whether players play whenever they like first, and only the best go on into the live round.</summary>
    public bool HasQualifier => Live is not null && Days > 0;

    /// <summary>Whether clients know it as one of the older kind. Otherwise there is no difference.</summary>
    public bool IsOlder { get; init; }

    /// <summary>Whether guests can't enter.</summary>
    public bool IsForRegistered { get; init; }

    public string Picture { get; init; } = "";

    /// <summary>The address of a web page about it; null if there is none.</summary>
    public string? Page { get; init; }

    /// <summary>What an entry costs, of which the player pays one.</summary>
    public IReadOnlyList<Money> Fees { get; init; } = [];

    /// <summary>What other ways in cost, by their names.</summary>
    public IReadOnlyDictionary<string, Money[]> OtherWays { get; init; } = new Dictionary<string, Money[]>();

    /// <summary>How often a player can enter; -1 for as often as they like.</summary>
    public int Runs { get; init; } = -1;

    public DeckSource Decks { get; init; }

    /// <summary>How many the player gets if they build a deck of them.</summary>
    public int Packs { get; init; }

    /// <summary>Null if it is none.</summary>
    public League? League { get; init; }

    /// <summary>Whether players build their decks of cards that they get for it.</summary>
    public bool BuildsDeck => Decks is DeckSource.Sealed or DeckSource.League or DeckSource.Drafted;

    /// <summary>-1 for no limit, like the two others.</summary>
    public int Wins { get; init; } = -1;

    public int Losses { get; init; } = -1;

    public int Games { get; init; } = -1;

    public IReadOnlyList<PrizeRange> Prizes { get; init; } = [];

    /// <summary>By rank.</summary>
    public IReadOnlyList<PrizeRange> RankPrizes { get; init; } = [];

    public string TextKey => $"tournaments.{Name}";

    /// <summary>
    /// One of its texts, in which its figures take the places of "[wins]" and so on. So those who are in it read by what they play, whatever becomes of it
    /// in the content.
    /// </summary>
    public LocalizableText TextOf(string part) =>
        new($"{TextKey}.{part}", new TextVariables(Figures().ToDictionary(static figure => $"[{figure.Key}]", static figure => figure.Value)));

    /// <summary>All that players read of it in numbers, by the names that these have in texts.</summary>
    public IEnumerable<KeyValuePair<string, int>> Figures()
    {
        (string Name, int? Number)[] all =
        [
            ("wins", Wins), ("losses", Losses), ("games", Games), ("minutes", Minutes),
            ("packs", League?.Products[0].Length ?? Packs), ("later packs", League?.Products[^1].Length),
            ("parts", League?.Products.Count), ("matches", League?.Matches), ("tiebreakers", League?.Tiebreakers),
            ("players", Live?.Seats), ("others", Live?.Seats - 1), ("rounds", Live?.Parts),
            ("wins for points", Prizes.FirstOrDefault(bringsPoints)?.Start), ("places for points", RankPrizes.LastOrDefault(bringsPoints)?.End),
        ];
        return all.Where(static figure => figure.Number > 0).Select(static figure => KeyValuePair.Create(figure.Name, figure.Number!.Value));

        static bool bringsPoints(PrizeRange range) => range.Rewards.Any(static reward => reward is VantrelQCPReward);
    }

    public bool IsOver(int wins, int losses) => wins == Wins || losses == Losses || wins + losses == Games;

    /// <summary>What an entry costs in a currency; null if it can't be paid with that.</summary>
    /// <param name="way">The name of another way in; empty for the usual one.</param>
    public Money? FeeIn(Currency currency, string way) =>
        Array.Find(way == "" ? [.. Fees] : OtherWays.GetValueOrDefault(way, []), fee => fee.Currency == currency);

    /// <summary>Whether nothing is paid for an entry.</summary>
    public bool IsFree(string way) => (way == "" ? Fees.Count : OtherWays.GetValueOrDefault(way)?.Length) == 0;
}

/// <summary>What players play with.</summary>
internal enum DeckSource
{
    Own,

    /// <summary>A ready-made one, by lot.</summary>
    Lent,

    /// <summary>Built of packs.</summary>
    Sealed,

    /// <summary>Built of packs that come one after the other.</summary>
    League,

    /// <summary>Any of their own, chosen before each match.</summary>
    Each,

    /// <summary>Built of cards that the player picks.</summary>
    Drafted,

    /// <summary>One of their own, built around a hero whom they choose.</summary>
    Hero,
}

/// <summary>What a range of wins or ranks brings, both ends included.</summary>
internal sealed record PrizeRange(int Start, int End, IReadOnlyList<Reward> Rewards)
{
    public static IReadOnlyList<Reward> Find(IEnumerable<PrizeRange> ranges, int value) =>
        ranges.FirstOrDefault(range => range.Start <= value && value <= range.End)?.Rewards ?? [];
}

/// <summary>All tournaments.</summary>
/// <param name="Players">The names of those who fill the standings.</param>
/// <param name="Portraits">Theirs.</param>
internal sealed record TournamentTable(IReadOnlyList<Tournament> All, IReadOnlyList<string> Players, IReadOnlyList<Belonging> Portraits);
