using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.rewards;

namespace vantrel.server.leagues;

/// <summary>The leagues, the lowest first.</summary>
internal sealed record Ladder(IReadOnlyList<League> Leagues)
{
    /// <summary>What a win brings.</summary>
    public const int Win = 20;

    /// <summary>How far the steps are apart. Clients count on it.</summary>
    public const int Step = 100;

    private const int stepsOfLeague = 3;

    /// <summary>By how many of the first matches were won.</summary>
    public static readonly int[] FirstScores = [0, 200, 300, 400];

    /// <summary>The steps by their names, with the score that each begins at: "Bronze3" to "Diamond1", then "Master".</summary>
    public IEnumerable<(string Name, int Score)> Steps => Leagues.SelectMany((league, i) => i == Leagues.Count - 1
        ? [(league.Name, league.From)]
        : Enumerable.Range(0, stepsOfLeague).Select(step => ($"{league.Name}{stepsOfLeague - step}", league.From + (step * Step))));

    public League LeagueOf(int score) => Leagues.Last(league => league.From <= score);

    /// <summary>Where the league of this number begins.</summary>
    public static int FromOf(int number) => number * stepsOfLeague * Step;
}

/// <param name="From">The score at which it begins.</param>
/// <param name="Loss">What a loss costs there.</param>
/// <param name="Packs">How many of the newest set it brings at the end of the season.</param>
/// <param name="Cards">The premium cards that it brings besides. Players read only how rare they are.</param>
internal sealed record League(string Name, int From, int Loss, int Packs, IReadOnlyList<Rarity> Cards)
{
    /// <summary>What a player gets. The cards are drawn anew for each of them.</summary>
    public Reward[] Draw(CardSet all, Random random) =>
    [
        .. Packs == 0 ? Array.Empty<Reward>() : [ArchetypeReward.Several(all.Packs[^1].ID, Packs)],
        .. Cards.Select(rarity => new ArchetypeReward(
            CardDefinition.PremiumIDOf(random.GetItems([.. all.Cards.Where(card => card.Rarity == rarity)], 1)[0])) { IsTradable = true }),
    ];
}

/// <summary>Reads the leagues.</summary>
internal sealed class LadderReader() : ContentReader<Ladder>("leagues.txt")
{
    /// <summary>The rarities that clients have a place and words for.</summary>
    private static readonly string[] told = ["uncommon", "rare", "legendary"];

    protected override Ladder Read(ContentSource source)
    {
        var leagues = new List<League>();

        foreach (var block in source.Blocks)
        {
            var (name, loss, packs, cards) = ("", 0, 0, new List<Rarity>());
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["league"] = words => name = words.ExpectRest("a name"),
                ["a loss costs"] = words => loss = words.ExpectNumber(),
                ["prize packs"] = words => packs = words.ExpectNumber(),
                ["prize premium card"] = words => cards.Add(Rarities.Named[words.AcceptOneOf(told) ?? throw words.Wrong("\"uncommon\", \"rare\" or \"legendary\"")]),
            };

            if (source.Read(block, lines, "league", "a loss costs"))
            {
                leagues.Add(new League(name, Ladder.FromOf(leagues.Count), loss, packs, cards));
            }
        }

        return new Ladder(leagues);
    }
}
