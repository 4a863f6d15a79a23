using vantrel.campaigns;
using vantrel.cards.data;
using vantrel.data;
using vantrel.profile;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.data;

namespace vantrel.cards.archetypes;

/// <summary>
/// Decides what data belongs to an archetype. Its attributes alone say what it is: whoever has a card type is a card. The
/// components read the attributes by key, so they see what an update adds. Archetypes can be made on any thread; their data is
/// made when somebody on the main thread first asks for it.
/// </summary>
public sealed class VantrelArchetypes : IArchetypeFactory
{
    /// <summary>Outside a match no card has a status.</summary>
    private static readonly CardStatusData noStatuses = new();

    private static readonly Action<ArchetypeComponent> composer = compose;

    /// <inheritdoc cref="IArchetypeFactory.Create"/>
    public static ArchetypeComponent CreateArchetype(ArchetypeID archetypeID, MutableAttributes attributes)
    {
        attributes.UseGlobalDefaults = true;

        // Made later, in passing, the views of thousands of old archetypes would each hold up the next garbage collections.
        _ = attributes.AsReadOnly;
        return new ArchetypeComponent(archetypeID, attributes, composer);
    }

    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => CreateArchetype(archetypeID, attributes);

    private static void compose(ArchetypeComponent archetype)
    {
        var isCard = archetype.HasAttribute(VantrelAttributes.CardType.Key);
        var composition = new DataComposition(isCard ? 14 : 9);
        composition.Add(archetype);

        if (isCard)
        {
            addCard(composition, archetype, archetype);
        }
        else
        {
            addOther(composition, archetype, archetype);
        }
    }

    private static void addCard(DataComposition composition, ArchetypeComponent archetype, ReadOnlyAttributes attributes)
    {
        var name = composition.Add(new NameData(new(attributes, VantrelAttributes.Name)));
        composition.Add(new ImageData(new(attributes, VantrelAttributes.CardImage)));
        composition.Add(new DescriptionFromAttribute(new(attributes, VantrelAttributes.Description)));
        composition.Add(new CardStatsData(attributes));
        var cost = composition.Add(new CardCostData(attributes));
        composition.Add(new CardTextLookup(attributes, new NonMatchCardText(attributes), noStatuses, entity: null));
        var type = composition.Add(new CardTypeData(attributes));
        var colors = composition.Add(new CardColorsData(attributes));
        composition.Add(new HangerData(attributes));
        composition.Add(new SingleCommerceData(archetype, type, attributes));
        composition.Add(new CardSortData(archetype.ArchetypeID, name, cost, type, colors));
        composition.Add(new VfxTagsData(attributes));

        if (type.CardType == CardTypes.Avatar)
        {
            composition.Add(new AvatarData(attributes));
        }
    }

    private static void addOther(DataComposition composition, ArchetypeComponent archetype, ReadOnlyAttributes attributes)
    {
        composition.Add(new NameData(new(attributes, VantrelAttributes.Name)));
        composition.Add(new ImageData(new(attributes, VantrelAttributes.CardImage)));
        composition.Add(new DescriptionFromAttribute(new(attributes, VantrelAttributes.Description)));
        composition.Add(new VfxTagsData(attributes));

        if (archetype.HasAttribute(VantrelAttributes.ProductType.Key))
        {
            var product = composition.Add(new ProductData(attributes, archetype.ArchetypeID));

            if (product.ProductType == ProductTypes.Sleeve)
            {
                composition.Add(new CardBackData(new LiveAttribute<ArchetypeID>(attributes, VantrelAttributes.ArchID)));
            }
        }

        if (archetype.HasAttribute(VantrelAttributes.MicroCampaignParent.Key))
        {
            composition.Add(new CampaignData(attributes));
            composition.Add(new CampaignProductData(attributes));
        }

        if (archetype.HasAttribute(VantrelAttributes.DeckDefinitionID.Key))
        {
            composition.Add(new DeckProductData(attributes));
        }
    }
}
