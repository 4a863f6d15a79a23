/*
 * Checks how TieredProductProvider picks the tier of a product from what the account has counted.
 * tell sends the product with its tiers and their conditions through the fake session, as the
 * server would, and EvaluateTieredProduct then answers with the highest tier whose condition is
 * met, with the product itself if none is, or with null for an unknown ID.
 */
using vantrel.cards.archetypes;
using vantrel.looks.tiers;
using vantrel.scenes;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.json;

namespace vantrel.tests.looks;

public sealed class TieredProductTests : IDisposable
{
    /// <summary>
    /// Serves as the middle tier and is met in none of the cases, so a result of tier 2 shows that
    /// a locked tier doesn't bar those above it.
    /// </summary>
    private const string never = """{ "name": 400657, "valueRequirements": { "key": 1 } }""";

    private static readonly ArchetypeID product = new("00000000-0000-0000-0000-000000000009");
    private static readonly ArchetypeID[] tiers = [.. Enumerable.Range(0, 3).Select(static i => new ArchetypeID($"00000000-0000-0000-0000-00000000000{i}"))];

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly TieredProductProvider known;

    public TieredProductTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<AccountProvider>();
        // The player owns no cards, so only the counted values can decide.
        game.AddService<Collection>().SetSource(new OwnedCards(new Dictionary<ArchetypeID, CardCount>()));
        game.Build<TestPlayer>("<TestPlayer/>");
        known = game.AddService<TieredProductProvider>();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, 9, ">=", null)]
    [InlineData(3, 10, ">=", 0)]
    [InlineData(3, 10, ">", null)]
    [InlineData(3, 60, ">", 2, TestDisplayName = "The highest one counts, also above one that is locked")]
    [InlineData(4, 60, "<", 2, TestDisplayName = "What isn't counted is 0")]
    [InlineData(3, 10, "!=", 2)]
    [InlineData(3, 10, "about", null)]
    public void Tier_FollowsFromWhatTheAccountHasCounted(int key, int count, string operation, int? reached)
    {
        AccountProvider.Find().Account
            .UpdateWith(new ReadOnlyAttributes([VantrelAttributes.ExpeditionSeasonPoints.Factory(new Dictionary<int, int> { [key] = count })]));
        // The tiers ask for 10, for never and for 50. A count of 10 with ">=" gives tier 0, and 60
        // with ">" gives tier 2. A count under key 4 leaves key 3 at 0, so "<" holds for both and
        // gives tier 2. An unknown operation such as "about" is never met.
        tell(counted(10), never, counted(50));
        // The question is put with the ID of the middle tier: any tier's ID stands for the whole
        // product, whichever tier has been reached.
        Assert.Equal(reached is { } tier ? tiers[tier] : product, known.EvaluateTieredProduct(tiers[1]));
        Assert.Null(known.EvaluateTieredProduct(new ArchetypeID(Guid.NewGuid())));

        // A later message replaces all.
        session.Receive("""{"name":"SpecializedCosmetics","value":{"specializations":[]}}""");
        Assert.Null(known.EvaluateTieredProduct(product));

        string counted(int least) => $$"""{ "name": 40523, "valueRequirements": { "key": 3, "value": {{least}}, "operation": "{{operation}}" } }""";
    }

    private void tell(params string[] predicates)
    {
        // Zip pairs conditions and tiers by position and stops at the shorter list, so a fourth
        // condition would be dropped without a word.
        var steps = predicates.Zip(tiers, static (predicate, tier) => $$"""{ "tierArchetypeID": "{{tier}}", "predicate": {{predicate}} }""");
        session.Receive($$"""
            { "name": "SpecializedCosmetics", "value": { "specializations": [{ "cosmeticProductID": "{{product}}", "tiers": [ {{string.Join(',', steps)}} ] }] } }
            """);
    }
}
