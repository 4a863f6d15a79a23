using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy;
using vantrel.server.looks;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.profiles;

/// <summary>How players get on in a colour by playing it, and what each level brings: about a tenth of what quests and wins pay.</summary>
internal static class ColorLadder
{
    public const int Highest = 100;

    private const int mostPoints = 5000;
    private const int packEvery = 7;
    private const int totemAt = 2;

    /// <summary>The attributes in which accounts have their points, by colour.</summary>
    private static readonly int[] attributes = [401028, 401029, 401031, 401032, 401030];

    public static int AttributeOf(Color color) => attributes[(int)color];

    /// <summary>The points that lead to a level from the one below.</summary>
    public static int PointsTo(int level) => level <= 1 ? 0 : Math.Min(mostPoints, 1000 + (250 * level));

    /// <summary>All the points that a level takes.</summary>
    public static int PointsOf(int level) => Enumerable.Range(1, level).Sum(PointsTo);

    public static int LevelAt(int points)
    {
        var level = 1;

        for (var left = points; level < Highest && (left -= PointsTo(level + 1)) >= 0;)
        {
            level++;
        }

        return level;
    }

    /// <summary>What a level brings: gold, or a pack of the newest set, and one of them the colour's totem besides, for whoever lacks it.</summary>
    public static Reward[] RewardsOf(Color color, int level, CardSet cards) =>
    [
        level % packEvery == 0
            ? new ArchetypeReward(cards.Packs[^1].ID)
            : new VantrelCurrencyReward(Currency.Gold, level < 5 ? 50 : level < 10 ? 100 : 200),
        .. level == totemAt && Totems.OfColor(cards, color) is { } totem ? [new ArchetypeReward(totem.ID)] : Array.Empty<Reward>(),
    ];

    /// <summary>What players are told to expect of a level: its picture and its words.</summary>
    public static (string Image, LocalizableText Words) NewsOf(Color color, int level, CardSet cards)
    {
        var totem = Totems.OfColor(cards, color);
        return (level, RewardsOf(color, level, cards)[0]) switch
        {
            (totemAt, _) when totem is not null => (Pictures.Of(totem) + "-level", "progression.totem"),
            _ when totem is not null && Totems.GrowsAt(level) =>
                ($"{Pictures.Of(totem)}-level{Totems.HeightAt(level)}", Totems.HeightAt(level) < 3 ? "progression.head" : "progression.awake"),
            (_, ArchetypeReward) => (Pictures.Of(cards.Packs[^1]), "progression.pack"),
            (_, var gold) => ("", LocalizableText.With("progression.gold", "[number]", gold.RewardAmount)),
        };
    }

    /// <summary>Has an account begin further on.</summary>
    public static void Begin(Account account, Color color, int points) =>
        account.Write(new(AttributeOf(color), points), new(Totems.LevelOf(color), Totems.HeightAt(LevelAt(points))));
}
