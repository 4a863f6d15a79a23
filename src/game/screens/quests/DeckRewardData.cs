/*
 * Keeps the attributes themselves rather than their values, so a value is read only when somebody
 * asks for it.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.quests;

/// <summary>The ready-made deck that a quest brings.</summary>
public sealed class DeckRewardData(ReadOnlyAttributes attributes) : DataComponent
{
    public Attribute<LocalizableText> DeckName { get; } = attributes.GetAttribute(VantrelAttributes.DeckName);

    public Attribute<ArchetypeID> ArchID { get; } = attributes.GetAttribute(VantrelAttributes.ArchID);

    public Attribute<string> ImageUrl { get; } = attributes.GetAttribute(VantrelAttributes.ImageURL);

    public Attribute<Colors[]> Colors { get; } = attributes.GetAttribute(VantrelAttributes.ColorList);

    /// <summary>
    /// The name alone decides: a quest with an ArchID but no DeckName counts as bringing no deck.
    /// </summary>
    public bool HasThemeDeckReward => DeckName.Value is not null;

    public override string ToString() => $"DeckRewardData:\n  {DeckName.Value}\n  {ArchID.Value}\n  {ImageUrl.Value}]";
}
