/*
 * Answers what kind of card the attributes describe, and derives from that the groups the game
 * asks for, such as mana, heroes and visual types. Nothing is cached: the private properties fetch
 * the attributes at each access, and the public ones put a default in place of a missing value.
 * The type line and the visual type build on the same card type and subtypes, so a change in those
 * reaches both.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>What a card is: its type, rarity, set and number.</summary>
public sealed class CardTypeData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    /// <summary>
    /// Has no default, because null is what tells other archetypes from cards.
    /// </summary>
    public CardTypes? CardType => cardType.Value;

    public Rarities? Rarity => rarity.Value;

    public int SetNumber => setNumber.Value ?? 1;

    /// <summary>The card's number within its set; -1 if it has none.</summary>
    public int CardNumber => cardNumber.Value ?? -1;

    public int ArtVersion => attributes.GetAttribute(VantrelAttributes.ArtVersion).Value ?? 0;

    /// <summary>The sets in which the card appeared again; null if that isn't known.</summary>
    public int[]? ReprintSets => attributes.GetAttribute(VantrelAttributes.ReprintSets).Value;

    /// <summary>
    /// False both for an unknown list and for an empty one.
    /// </summary>
    public bool IsReprint => ReprintSets is { Length: > 0 };

    /// <summary>
    /// Never null, so callers can loop over it without a check.
    /// </summary>
    public IReadOnlyList<string> SubTypes => subtypes.Value ?? [];

    public IReadOnlyList<Supertypes> CardSuperTypeList => supertypes.Value ?? [];

    public bool IsAdvancedMana => advancedMana.Value == true;

    /// <summary>
    /// Wider than free mana: a power card with the advanced flag is mana but not free, and the flag
    /// alone makes a card of another type mana too.
    /// </summary>
    public bool IsMana => CardType == CardTypes.Power || IsAdvancedMana;

    /// <summary>Players have as many as they like of these.</summary>
    public bool IsFreeMana => CardType == CardTypes.Power && !IsAdvancedMana;

    public bool IsUnique => has(Supertypes.Unique);

    public bool IsPremium => premium.Value == true;

    /// <summary>
    /// Both are needed; the supertype on a card that is no unit doesn't count.
    /// </summary>
    public bool IsHeroUnit => CardType == CardTypes.Unit && has(Supertypes.Hero);

    /// <summary>The card's type as the player reads it.</summary>
    public string FormattedTypeLine => TypeLine.Format(CardType, SubTypes, has(Supertypes.Fast));

    /// <summary>
    /// Adds up the versions of the attributes, so a rise in one of them changes the sum. Users
    /// compare it with the number they saw last.
    /// </summary>
    public ulong Version =>
        cardType.Version + supertypes.Version + subtypes.Version + advancedMana.Version
        + rarity.Version + setNumber.Version + cardNumber.Version + premium.Version;

    /// <summary>
    /// This and the properties after it look the attribute up by key each time, which is why a
    /// value that is added to the card later is seen as well.
    /// </summary>
    private Attribute<CardTypes?> cardType => attributes.GetAttribute(VantrelAttributes.CardType);

    private Attribute<Supertypes[]> supertypes => attributes.GetAttribute(VantrelAttributes.SupertypeList);

    private Attribute<string[]> subtypes => attributes.GetAttribute(VantrelAttributes.SubtypeList);

    private Attribute<bool?> advancedMana => attributes.GetAttribute(VantrelAttributes.AdvancedMana);

    private Attribute<Rarities?> rarity => attributes.GetAttribute(VantrelAttributes.Rarity);

    private Attribute<int?> setNumber => attributes.GetAttribute(VantrelAttributes.SetNumber);

    private Attribute<int?> cardNumber => attributes.GetAttribute(VantrelAttributes.CardNumber);

    private Attribute<bool?> premium => attributes.GetAttribute(VantrelAttributes.IsPremium);

    /// <summary>
    /// Null if the composition has no such component, as for archetypes that aren't cards.
    /// </summary>
    public static CardTypeData? Get(DataComposition composition) => composition.TryGetOne<CardTypeData>();

    /// <summary>Letter case makes no difference.</summary>
    public bool HasSubtype(string name)
    {
        foreach (var subtype in subtypes.Value ?? [])
        {
            if (subtype.Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                return true;
            }
        }

        return false;
    }

    /// <exception cref="NotSupportedException">An item that is neither relic, weapon nor curse.</exception>
    public VisualCardTypes GetVisualType() => CardType switch
    {
        CardTypes.Power => VisualCardTypes.Power,
        CardTypes.Unit => VisualCardTypes.Unit,
        CardTypes.Spell or CardTypes.AvatarAbility => VisualCardTypes.Spell,
        CardTypes.Item when isAttachment() => VisualCardTypes.Attachment,
        CardTypes.Item => throw new NotSupportedException(
            $"No VisualCardType for item CardType {CardType}, SubType {string.Join(", ", SubTypes)}"),
        CardTypes.CardTypeA => VisualCardTypes.CardTypeA,
        CardTypes.Upgrade => VisualCardTypes.Upgrade,
        _ => VisualCardTypes.Invalid,
    };

    /// <summary>
    /// The copy reads the same attributes, so both show later changes to them.
    /// </summary>
    public override DataComponent Clone() => new CardTypeData(attributes);

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"CardTypeData: {FormattedTypeLine}\n  Set Number: {SetNumber}  \n  Is Reprint: {IsReprint}");

    /// <summary>
    /// A missing list counts as an empty one, so the answer is then false.
    /// </summary>
    private bool has(Supertypes supertype) => Array.IndexOf(supertypes.Value ?? [], supertype) >= 0;

    /// <summary>
    /// Decides which items have a visual type at all; for others GetVisualType throws. One matching
    /// subtype is enough, and both the curse and the cursed subtype count. A new kind of item has
    /// to be added here or given its own case there, before the one that throws.
    /// </summary>
    private bool isAttachment() =>
        HasSubtype(SubtypesUtil.RelicSubtype) || HasSubtype(SubtypesUtil.CurseSubtype)
        || HasSubtype(SubtypesUtil.WeaponSubtype) || HasSubtype(SubtypesUtil.CursedSubtype);
}
