/*
 * Gathers what sorting and filtering ask for from five parts of one card, without keeping values
 * of its own. Each property passes the question on, so an answer is as current as the part that
 * gives it, and defaults such as cost 0 or set 1 are decided there.
 */
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.cards.data;

/// <summary>Everything by which cards are sorted and filtered.</summary>
public sealed class CardSortData(
    ArchetypeID archetypeID, NameData name, CardCostData cost, CardTypeData type, CardColorsData colors) : DataComponent, IVersionedModel
{
    public ArchetypeID ArchetypeID => archetypeID;

    public string? Name => name.Name;

    public int Cost => cost.Cost;

    public bool IsPremium => type.IsPremium;

    public bool IsFreeMana => type.IsFreeMana;

    public bool IsAdvancedMana => type.IsAdvancedMana;

    public CardTypes? CardType => type.CardType;

    public Rarities? Rarity => type.Rarity;

    public int SetNumber => type.SetNumber;

    public IReadOnlyList<Supertypes> SuperTypeList => type.CardSuperTypeList;

    public int ArtVersion => type.ArtVersion;

    public int ColorCount => colors.Count;

    public IReadOnlyList<Colors> ColorList => colors.ColorList;

    public bool IsMultiColor => colors.IsMultiColor;

    public bool IsColorless => colors.IsColorless;

    /// <summary>
    /// A sum, so a rise in one part's version shows here without a record of which part it was. The
    /// archetype ID needs no share in it, as it stays the same for the object's life.
    /// </summary>
    public ulong Version => name.Version + colors.Version + cost.Version + type.Version;

    /// <inheritdoc cref="CardTypeData.GetVisualType"/>
    public VisualCardTypes GetVisualType() => type.GetVisualType();

    public bool IsSupersetOf(IReadOnlyList<Colors> others) => colors.IsSupersetOf(others);

    public bool IsSubsetOf(IReadOnlyList<Colors> others) => colors.IsSubsetOf(others);

    /// <summary>A card without colours has the colour "colorless".</summary>
    public bool HasColor(Colors color) => color == Colors.Colorless ? IsColorless : colors.Has(color);

    public override string ToString() => "CardSortData";
}
