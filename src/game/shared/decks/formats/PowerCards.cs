using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>
/// The power cards, which have rules of their own. The sets stay the same objects when the cards change, so that rules can hold them.
/// </summary>
internal sealed class PowerCards
{
    private readonly HashSet<ArchetypeID> all = [];
    private readonly HashSet<ArchetypeID> basic = [];
    private ulong version;

    public IReadOnlySet<ArchetypeID> All => all;

    /// <summary>Those of which players have as many as they like.</summary>
    public IReadOnlySet<ArchetypeID> Basic => basic;

    /// <summary>Looks for them anew if the cards have changed.</summary>
    public void Update(Archetypes archetypes)
    {
        if (version == archetypes.Version)
        {
            return;
        }

        version = archetypes.Version;
        all.Clear();
        basic.Clear();

        foreach (var card in archetypes.GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.Power))
        {
            all.Add(card.ArchetypeID);

            if (ArchetypeUtil.GetCardType(card)!.IsFreeMana)
            {
                basic.Add(card.ArchetypeID);
            }
        }
    }
}
