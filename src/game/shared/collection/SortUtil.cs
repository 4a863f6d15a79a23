using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.services;

namespace vantrel.collection;

/// <summary>What the sorts of cards have to know beforehand.</summary>
public static class SortUtil
{
    private static readonly ArchetypeID seekPower = new("f5bdeca3-2926-4de1-b92d-768960023e70");
    private static readonly PerGame<HashSet<ArchetypeID>> seekPowerArchetypes = new(static () => []);

    /// <summary>All versions of the card that fetches power cards.</summary>
    public static IReadOnlySet<ArchetypeID> SeekPowerArchetypes => seekPowerArchetypes.Value;

    /// <summary>Finds the versions anew. Call it whenever the families of cards have changed.</summary>
    public static void InitializeSeekPowerArchetypeSet()
    {
        seekPowerArchetypes.Value.Clear();
        seekPowerArchetypes.Value.UnionWith(Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(seekPower));
    }
}
