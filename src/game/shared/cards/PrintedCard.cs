using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.attributes;
using vrk.core.util;

namespace vantrel.cards;

/// <summary>
/// What is printed on a card, in the player's language. It is read from the attributes and not from the archetype's data object:
/// who leafs through thousands of cards would leave one of those behind for each.
/// </summary>
public sealed class PrintedCard
{
    /// <summary>Outside a match no card has a status.</summary>
    private static readonly CardStatusData noStatuses = new();

    public PrintedCard(ReadOnlyAttributes attributes)
    {
        var type = new CardTypeData(attributes);
        var cost = new CardCostData(attributes);
        var stats = new CardStatsData(attributes);
        Kind = kindOf(type);
        Rarity = type.Rarity ?? Rarities.Common;
        Title = attributes.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? "";
        TypeLine = StringUtil.ToCapitals(type.FormattedTypeLine, TextLocalization.CurrentCultureInfo);
        Rules = new CardTextLookup(attributes, new NonMatchCardText(attributes), noStatuses, entity: null).DisplayText;
        Flavor = attributes.GetAttribute(VantrelAttributes.Description).Value?.DisplayText ?? "";
        Cost = Kind == VisualCardTypes.Power ? "" : write(cost.Cost) + cost.CostSuffix;
        Strength = write(stats.Strength, stats.HasStrengthBonus);
        Health = write(stats.Health, stats.HasHealthBonus);
        Armor = write(stats.Armor);
        Image = attributes.GetAttribute(VantrelAttributes.CardImage).Value ?? "";
        Influence = [.. cost.ManaCost];
        Colors = new CardColorsData(attributes).ColorList;
    }

    public string Title { get; }

    public string TypeLine { get; }

    public string Rules { get; }

    public string Flavor { get; }

    public string Cost { get; }

    public string Strength { get; }

    public string Health { get; }

    public string Armor { get; }

    public string Image { get; }

    public Colors[] Influence { get; }

    public Colors[] Colors { get; }

    public VisualCardTypes Kind { get; }

    public Rarities Rarity { get; }

    /// <summary>All that a picture of the card follows from: other texts, another language or another look give another one.</summary>
    public string Key => string.Join(
        '\n',
        [
            CardLook.Version, Title, TypeLine, Rules, Flavor, Cost, Strength, Health, Armor, Image,
            string.Join(' ', Influence), string.Join(' ', Colors), Kind.ToString(), Rarity.ToString(),
        ]);

    /// <summary>Items that say no more are drawn like those that the game knows.</summary>
    private static VisualCardTypes kindOf(CardTypeData type) =>
        type.CardType == CardTypes.Item ? VisualCardTypes.Attachment : type.GetVisualType();

    private static string write(int? number, bool isBonus = false) =>
        number?.ToString(isBonus ? "+0;-0;+0" : "0", CultureInfo.CurrentCulture) ?? "";
}
