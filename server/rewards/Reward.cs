using System.Text.Json.Serialization;
using vantrel.server.economy;
using vantrel.server.economy.ledger;

namespace vantrel.server.rewards;

/// <summary>Something that players are given, as clients show it.</summary>
/// <param name="RewardAmount">How many; clients pass over less than one.</param>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "name")]
[JsonDerivedType(typeof(VantrelCurrencyReward), nameof(VantrelCurrencyReward))]
[JsonDerivedType(typeof(ArchetypeReward), nameof(ArchetypeReward))]
[JsonDerivedType(typeof(VantrelChestReward), nameof(VantrelChestReward))]
[JsonDerivedType(typeof(BinReward), nameof(BinReward))]
[JsonDerivedType(typeof(VantrelQCPReward), nameof(VantrelQCPReward))]
internal abstract record Reward(int RewardAmount)
{
    /// <summary>What the ledger enters for it.</summary>
    public abstract IEnumerable<Change> ToChanges();
}

internal sealed record VantrelCurrencyReward(
    [property: JsonConverter(typeof(JsonNumberEnumConverter<Currency>))] Currency RewardCurrency, int RewardAmount) : Reward(RewardAmount)
{
    public override IEnumerable<Change> ToChanges() => [new Money(RewardCurrency, RewardAmount)];
}

/// <summary>Cards, packs, portraits, ready-made decks.</summary>
/// <param name="Rewards">One of each; several of the same are named several times.</param>
internal sealed record ArchetypeReward(params Guid[] Rewards) : Reward(Rewards.Length)
{
    /// <summary>Whether the player may sell them.</summary>
    [JsonIgnore]
    public bool IsTradable { get; init; }

    /// <summary>What comes along without being shown, such as the cards of a deck.</summary>
    [JsonIgnore]
    public IReadOnlyList<Change> Alongside { get; init; } = [];

    public static ArchetypeReward Several(Guid thing, int count) => new([.. Enumerable.Repeat(thing, count)]);

    public override IEnumerable<Change> ToChanges() => [.. Rewards.Select(id => new Copies(id, 1, IsTradable)), .. Alongside];
}

/// <summary>Chests, which the player opens themselves.</summary>
internal sealed record VantrelChestReward([property: JsonPropertyName("archIDs")] params Guid[] Chests) : Reward(Chests.Length)
{
    public override IEnumerable<Change> ToChanges() => Chests.Select(id => new Copies(id, 1, IsTradable: false));
}

/// <summary>A card of which only its kind is known before somebody is given it. It announces; what is given is the card.</summary>
/// <param name="Flavor">The kind: clients have words for it.</param>
internal sealed record BinReward(int RewardAmount, string Flavor) : Reward(RewardAmount)
{
    public override IEnumerable<Change> ToChanges() => throw new InvalidOperationException("Which card it is has to be known first.");
}

/// <summary>Points of tournaments. Whoever gives them notes them, too.</summary>
/// <param name="Flavor">The category.</param>
internal sealed record VantrelQCPReward(int RewardAmount, string Flavor) : Reward(RewardAmount)
{
    public override IEnumerable<Change> ToChanges() => [];
}
