using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>How a deck looks: its picture, and what its player brings to the table with it. Each kind has a pile of its own.</summary>
internal sealed class DeckCosmetics
{
    private readonly Dictionary<string, ArchetypeID[]> chosen = [];

    public ulong Version { get; private set; }

    public IReadOnlyDictionary<string, ArchetypeID[]> Piles => chosen;

    public void Clear()
    {
        chosen.Clear();
        Version++;
    }

    public ArchetypeID[]? Get(string pile) => isKnown(pile) ? chosen.GetValueOrDefault(pile) : null;

    /// <returns>Whether that is a change.</returns>
    public bool Set(string pile, ArchetypeID[]? looks)
    {
        if (!isKnown(pile))
        {
            return false;
        }

        var isOther = looks is null or [] ? chosen.Remove(pile) : !chosen.TryGetValue(pile, out var known) || !known.SequenceEqual(looks);

        if (looks is not (null or []))
        {
            chosen[pile] = looks;
        }

        Version += isOther ? 1u : 0;
        return isOther;
    }

    private static bool isKnown(string pile)
    {
        var isKnown = DeckConstants.CosmeticsPileNames.Contains(pile);

        if (!isKnown)
        {
            Log.Error($"{pile} is not a valid cosmetics pile on decks.");
        }

        return isKnown;
    }
}
