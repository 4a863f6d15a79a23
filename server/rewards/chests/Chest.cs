using System.Text.Json.Serialization;
using vantrel.server.cards;
using vantrel.server.economy.packs;

namespace vantrel.server.rewards.chests;

/// <summary>What lies in chests of one kind.</summary>
/// <param name="ID">Of the chest itself, as it lies in collections.</param>
internal sealed record Chest(Guid ID, string Name)
{
    /// <summary>As clients call it: "Gold" for a golden one.</summary>
    public string Metal => NameOf(Name.Split(' ')[0]);

    public int Gold { get; init; }

    /// <summary>Of the card in it.</summary>
    public Rarity Card { get; init; }

    /// <summary>Whether there is a pack as well.</summary>
    public bool HasPack { get; init; }

    /// <summary>What it turns into when it is opened, and how seldom: one in so many.</summary>
    public (Guid Chest, int OneIn)? Better { get; init; }

    public ChestContents Draw(CardSet set, Needs needs, Random random)
    {
        if (Better is { } better && random.Next(better.OneIn) == 0)
        {
            return new ChestContents(0, [], better.Chest);
        }

        return DrawGoods(set, needs, random);
    }

    /// <summary>For a chest that was another one: it stays what it is.</summary>
    public ChestContents DrawGoods(CardSet set, Needs needs, Random random) => new(
        Gold,
        [
            needs.PrintingOf(any(needs.Among([.. set.Cards.Where(card => card.Rarity == Card)]), random)),
            .. HasPack ? [any(set.Packs, random).ID] : Array.Empty<Guid>(),
        ]);

    /// <param name="metal">As content files call it.</param>
    public static string NameOf(string metal) =>
        metal.Equals("golden", StringComparison.OrdinalIgnoreCase) ? "Gold" : $"{char.ToUpperInvariant(metal[0])}{metal[1..]}";

    private static T any<T>(IEnumerable<T> all, Random random) => random.GetItems([.. all], 1)[0];
}

/// <param name="Items">The card, then whatever else there is.</param>
/// <param name="Better">The chest that it turns into instead.</param>
internal sealed record ChestContents(int Gold, Guid[] Items, Guid? Better = null)
{
    /// <summary>All of it, which waits for the player until they have seen it.</summary>
    [JsonIgnore]
    public Guid NoticeID { get; init; }
}
