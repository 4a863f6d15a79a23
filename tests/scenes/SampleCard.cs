using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.scenes;

/// <summary>Gives the template beside it a card that is written into the scene. Its words may be keys.</summary>
public sealed class SampleCard : Component
{
    [Authored]
    public string Title = "";

    [Authored]
    public string TypeLine = "";

    [Authored]
    public string Rules = "";

    [Authored]
    public string Flavor = "";

    [Authored]
    public int Cost;

    [Authored]
    public int? Strength;

    [Authored]
    public int? Health;

    [Authored]
    public int? Armor;

    /// <summary>What a weapon gives to its unit, and a curse takes.</summary>
    [Authored]
    public int? StrengthBonus;

    [Authored]
    public int? HealthBonus;

    /// <summary>What the picture is made from.</summary>
    [Authored]
    public string Image = "";

    /// <summary>What the card asks for, a colour as often as it is needed.</summary>
    [Authored]
    public Colors[] Influence = [];

    [Authored]
    public Colors[] Colors = [];

    [Authored]
    public CardTypes Type = CardTypes.Unit;

    [Authored]
    public Rarities Rarity = Rarities.Common;

    [Authored]
    public bool Premium;

    /// <summary>Shows the card as it is written now.</summary>
    public void Show() => Object.GetComponent<SubscriptionProvider>()!.Data = Make();

    public ArchetypeComponent Make()
    {
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.Name, new LocalizableText(Title));
        attributes.SetAttribute(VantrelAttributes.SubtypeList, TypeLine.Length > 0 ? [TypeLine] : []);
        attributes.SetAttribute(VantrelAttributes.GameText, new LocalizableText(Rules));
        attributes.SetAttribute(VantrelAttributes.Description, new LocalizableText(Flavor));
        attributes.SetAttribute(VantrelAttributes.Cost, Cost);
        attributes.SetAttribute(VantrelAttributes.Strength, Strength);
        attributes.SetAttribute(VantrelAttributes.Health, Health);
        attributes.SetAttribute(VantrelAttributes.Armor, Armor);
        attributes.SetAttribute(VantrelAttributes.StrengthBonus, StrengthBonus);
        attributes.SetAttribute(VantrelAttributes.HealthBonus, HealthBonus);
        attributes.SetAttribute(VantrelAttributes.CardImage, Image);
        attributes.SetAttribute(VantrelAttributes.ColorCost, Influence);
        attributes.SetAttribute(VantrelAttributes.ColorList, Colors);
        attributes.SetAttribute(VantrelAttributes.CardType, Type);
        attributes.SetAttribute(VantrelAttributes.Rarity, Rarity);
        attributes.SetAttribute(VantrelAttributes.IsPremium, Premium);
        return VantrelArchetypes.CreateArchetype(new ArchetypeID(Guid.NewGuid()), attributes);
    }

    protected override void OnCreated() => Show();
}
