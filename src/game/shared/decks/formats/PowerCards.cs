using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>
/// The power cards, which have rules of their own. The sets stay the same objects when the cards change, so that rules can hold them.
/// </summary>
internal sealed class PowerCards
{
    private static readonly PerGame<PowerCards> known = new(static () => new PowerCards());

    private readonly HashSet<ArchetypeID> all = [];
    private readonly HashSet<ArchetypeID> basic = [];
    private readonly HashSet<ArchetypeID> advanced = [];
    private ulong version;

    public IReadOnlySet<ArchetypeID> All => all;

    /// <summary>Those of which players have as many as they like.</summary>
    public IReadOnlySet<ArchetypeID> Basic => basic;

    /// <summary>The others, which are collected like any card.</summary>
    public IReadOnlyCollection<ArchetypeID> Advanced => advanced;

    /// <summary>Looks for them anew if the cards have changed.</summary>
    public static PowerCards Find()
    {
        if (Archetypes.Find() is { Initialized: true } archetypes)
        {
            known.Value.update(archetypes);
        }

        return known.Value;
    }

    private void update(Archetypes archetypes)
    {
        if (version == archetypes.Version)
        {
            return;
        }

        version = archetypes.Version;
        all.Clear();
        basic.Clear();
        advanced.Clear();

        foreach (var card in archetypes.GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.Power))
        {
            all.Add(card.ArchetypeID);
            (ArchetypeUtil.GetCardType(card)!.IsFreeMana ? basic : advanced).Add(card.ArchetypeID);
        }
    }
}
