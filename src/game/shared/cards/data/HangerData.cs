/*
 * Gives the archetypes, keywords and game terms for a card's panels by looking up the attributes
 * at each read. Lists without a value come back empty, so callers can loop over them without a
 * null check, while the death animation stays null. The class keeps no copy of its own, and a
 * clone reads the same attributes.
 */
using System.Text;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>What the panels beside a card explain.</summary>
public sealed class HangerData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    /// <summary>Other cards that this one speaks of.</summary>
    public ArchetypeID[] Archetypes => archetypes.Value ?? [];

    public string[] KeywordsAndGameTerms => keywordsAndGameTerms.Value ?? [];

    public string[] Keywords => attributes.GetAttribute(VantrelAttributes.KeywordList).Value ?? [];

    /// <summary>The animation that the card dies with; null for the usual one.</summary>
    public string? ReplacementDeath => attributes.GetAttribute(VantrelAttributes.ReplacementDeathAnimation).Value;

    /// <summary>
    /// Adds up the versions of the two hanger attributes, so that a change to either one is
    /// noticed.
    /// </summary>
    public ulong Version => keywordsAndGameTerms.Version + archetypes.Version;

    private Attribute<ArchetypeID[]> archetypes => attributes.GetAttribute(VantrelAttributes.ArchetypesHanger);

    private Attribute<string[]> keywordsAndGameTerms => attributes.GetAttribute(VantrelAttributes.KeywordsAndGameTermsHanger);

    public override DataComponent Clone() => new HangerData(attributes);

    public override string ToString()
    {
        var text = new StringBuilder(GetType().Name).Append('\n');
        // An empty list adds no lines, which leaves just the type name.
        Array.ForEach(Keywords, keyword => text.Append(" > Keyword:").Append(keyword).Append('\n'));
        Array.ForEach(KeywordsAndGameTerms, term => text.Append(" > GameTerm:").Append(term).Append('\n'));
        return text.ToString();
    }
}
