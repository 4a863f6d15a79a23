using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>The abilities whose texts stand on a card.</summary>
public interface ITextLookupSource
{
    /// <summary>Changes when there are other abilities.</summary>
    ulong AbilityListVersion { get; }

    /// <summary>Appends the text of each ability, and in the same places the abilities themselves.</summary>
    void GetAbilityTexts(List<Attribute<LocalizableText>> texts, List<IHasAttributes> holders);
}
