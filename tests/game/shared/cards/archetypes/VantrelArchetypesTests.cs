/*
 * Checks how the attributes of an archetype decide which components it is composed of, and how
 * those components follow later changes. Archetypes come from KnownCards.Make, without any service
 * being set up. The first test compares the number of components and the types at the end of the
 * composition; the second updates one of two equal cards and looks at both through components
 * fetched beforehand.
 */
using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.profile;
using vantrel.store;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.decks;

namespace vantrel.tests.cards.archetypes;

public sealed class VantrelArchetypesTests
{
    private static readonly BaseAttribute product = VantrelAttributes.ProductType.Factory(ProductTypes.Packs);
    private static readonly BaseAttribute campaign = VantrelAttributes.MicroCampaignParent.Factory(new CampaignID(Guid.NewGuid()));
    private static readonly BaseAttribute deck = VantrelAttributes.DeckDefinitionID.Factory(new DeckID(Guid.NewGuid()));

    /// <summary>
    /// Each row has the attributes, the number of components and the types that come last. Five
    /// components are there without any attribute, so a plain product has 5 + 1 = 6 and the
    /// campaign's deck product 5 + 4 = 9. A card type wins over a product type, and counts even
    /// without a value. The last row lists its attributes in another order than the components,
    /// whose order must not depend on it.
    /// </summary>
    public static TheoryData<BaseAttribute[], int, Type[]> Kinds => new()
    {
        { [], 5, [] },
        { [VantrelAttributes.CardType.Factory()], 13, [typeof(VfxTagsData)] },
        { [VantrelAttributes.CardType.Factory(CardTypes.Unit), product], 13, [typeof(VfxTagsData)] },
        { [VantrelAttributes.CardType.Factory(CardTypes.Avatar)], 14, [typeof(AvatarData)] },
        { [product], 6, [typeof(ProductData)] },
        { [VantrelAttributes.ProductType.Factory(ProductTypes.Sleeve)], 7, [typeof(ProductData), typeof(CardBackData)] },
        { [deck, campaign, product], 9, [typeof(ProductData), typeof(CampaignData), typeof(CampaignProductData), typeof(DeckProductData)] },
    };

    /// <summary>No service is there: archetypes are made before most of them.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void Attributes_DecideWhatAnArchetypeIs(BaseAttribute[] attributes, int components, Type[] last)
    {
        var composition = KnownCards.Make(attributes).Composition!;
        Assert.Equal(components, composition.Count());
        // Only the tail is compared, so the row without attributes checks nothing but the count.
        Assert.Equal(last, composition.TakeLast(last.Length).Select(static component => component.GetType()));
    }

    [Fact]
    public void Update_IsSeenByTheComponents_AndByNoOtherArchetype()
    {
        var (card, other) = (KnownCards.Make(
            VantrelAttributes.CardType.Factory(CardTypes.Unit)), KnownCards.Make(VantrelAttributes.CardType.Factory(CardTypes.Unit)));
        // Fetched before the update on purpose: the same instances must show the new values
        // afterwards, so a component may not keep a copy of what it read first.
        var (stats, cost, name) = (card.GetOne<CardStatsData>(), card.GetOne<CardCostData>(), card.GetOne<NameData>());
        Assert.Equal((null, 0, null), (stats.Strength, cost.Cost, name.Value));
        // Neither card has a name, and both get the same object for it. An update that wrote into
        // that object would change the other card as well.
        Assert.Same(card.GetAttribute(VantrelAttributes.Name), other.GetAttribute(VantrelAttributes.Name));
        var version = stats.Version;

        card.UpdateAttributes(new ReadOnlyAttributes(
        [
            VantrelAttributes.Strength.Factory(3),
            VantrelAttributes.Cost.Factory(2),
            VantrelAttributes.Name.Factory(new LocalizableText("new")),
            VantrelAttributes.ColorCost.Factory([Colors.Shadow, Colors.Fire, Colors.Shadow]),
        ]));

        Assert.Equal((3, 2, "new"), (stats.Strength, cost.Cost, name.UnlocalizedName));
        // The cost was given as Shadow, Fire, Shadow: ManaCost sorts it and keeps the duplicate,
        // UniqueColors drops it.
        Assert.Equal([Colors.Fire, Colors.Shadow, Colors.Shadow], cost.ManaCost);
        Assert.Equal([Colors.Fire, Colors.Shadow], cost.UniqueColors);
        Assert.True(stats.Version > version);
        Assert.Null(other.GetOne<CardStatsData>().Strength);
        // Reading the missing strength just above gives null and must not add the attribute to the
        // card.
        Assert.False(other.HasAttribute(VantrelAttributes.Strength.Key));
    }
}
