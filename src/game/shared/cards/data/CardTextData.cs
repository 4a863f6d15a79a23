using vantrel.cards.archetypes;
using vantrel.match;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>The abilities that a card has in a match, which are among its children.</summary>
public sealed class CardTextData(VersionedList<EntityComponent> children) : ITextLookupSource
{
    public ulong AbilityListVersion => children.Version;

    public void GetAbilityTexts(List<Attribute<LocalizableText>> texts, List<IHasAttributes> holders)
    {
        foreach (var child in children)
        {
            if (EntityUtil.IsAbility(child))
            {
                texts.Add(child.GetAttribute(VantrelAttributes.GameText));
                holders.Add(child);
            }
        }
    }
}
