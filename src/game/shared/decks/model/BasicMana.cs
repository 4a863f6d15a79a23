using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.model;

/// <summary>
/// The power cards of which every deck may have as many as it likes, by colour, as the player has them at the moment. Each screen
/// makes its own.
/// </summary>
public sealed class BasicMana
{
    public readonly Dictionary<Colors, List<ArchetypeID>> NonPremium = [];

    /// <summary>Only those that the player owns or has unlocked.</summary>
    public readonly Dictionary<Colors, List<ArchetypeID>> Premium = [];

    public BasicMana()
    {
        var (archetypes, collection) = (Archetypes.Find(), Collection.Find());
        var unlocked = GetUnlockedSigils();

        foreach (var card in archetypes.GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.Power))
        {
            var type = card.GetOne<CardTypeData>();

            if (type.IsFreeMana && (!type.IsPremium || unlocked.Contains(card.ArchetypeID) || collection.GetTotalCount(card.ArchetypeID) > 0))
            {
                add(type.IsPremium ? Premium : NonPremium, card.GetOne<ColorsData>().First, card.ArchetypeID);
            }
        }

        foreach (var (color, cards) in NonPremium)
        {
            for (var i = 1; i < cards.Count; i++)
            {
                Log.Warning($"More than one basic mana is in our lookup for non-premium mana of the color {color}!");
            }
        }
    }

    /// <summary>The power cards that the player may use because of something else that they own.</summary>
    public static HashSet<ArchetypeID> GetUnlockedSigils()
    {
        var collection = Collection.Find();
        return
        [
            .. Archetypes.Find().GetArchetypesWithAttributes(VantrelAttributes.UnlockedSigilsIDs)
                .Where(product => collection.GetTotalCount(product.ArchetypeID) > 0)
                .SelectMany(static product => product.GetAttribute(VantrelAttributes.UnlockedSigilsIDs).Value ?? []),
        ];
    }

    private static void add(Dictionary<Colors, List<ArchetypeID>> all, Colors color, ArchetypeID card)
    {
        if (!all.TryGetValue(color, out var cards))
        {
            all[color] = cards = [];
        }

        cards.Add(card);
    }
}
