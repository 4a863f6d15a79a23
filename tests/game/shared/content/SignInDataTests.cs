using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.tests.content;

public sealed class SignInDataTests
{
    /// <summary>All that the game needs to know of its cards comes over the real line from the local server's own card set.</summary>
    [Fact]
    public void DefinitionsAbilitiesAndOwnedCards_AreThereAfterSigningIn()
    {
        using var game = new SignedInGame("full-collection");
        var cards = Archetypes.Find();
        var owned = Collection.Find().CardCounts.Keys;

        Assert.True(cards.All.Count > 120, $"{cards.All.Count} archetypes");
        Assert.NotEmpty(AbilitiesProvider.Find().Data);
        Assert.NotEmpty(owned);
        Assert.All(owned, card => Assert.True(cards.IsValidArchetypeID(card)));
    }
}
