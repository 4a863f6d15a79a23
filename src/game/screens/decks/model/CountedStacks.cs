using vrk.core.archetypes;

namespace vantrel.decks.model;

/// <summary>Cards whose numbers follow from something else. They are counted anew when somebody looks after that has changed.</summary>
/// <param name="source">What the pile is.</param>
/// <param name="basicMana">Those of the screen.</param>
public abstract class CountedStacks(ArchetypeSourceData.Sources source, BasicMana basicMana) : IArchetypeStacks
{
    private readonly ArchetypeStacks data = new(source, combinePremiums: false, basicMana);
    private readonly Dictionary<ArchetypeID, int> scratch = [];
    private ulong countedVersion;

    public ArchetypeSourceData.Sources Source => data.Source;

    public BasicMana BasicMana => basicMana;

    public ReadOnlyVersionedMap<ArchetypeID, int> Counts => counted().Counts;

    public IReadOnlyCollection<ArchetypeStack> Stacks => counted().Stacks;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeStack> StacksByArchID => counted().StacksByArchID;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> CardsByArchID => counted().CardsByArchID;

    public int TotalCardCount => counted().TotalCardCount;

    public ulong StacksVersion
    {
        get
        {
            counted().UpdateStacks();
            return data.StacksVersion;
        }
    }

    public ulong CountsVersion => counted().CountsVersion;

    /// <summary>That of all from which the numbers follow.</summary>
    protected abstract ulong sourceVersion { get; }

    /// <param name="counts">Gets how many there are of each card.</param>
    protected abstract void count(Dictionary<ArchetypeID, int> counts);

    private ArchetypeStacks counted()
    {
        if (countedVersion != sourceVersion)
        {
            countedVersion = sourceVersion;
            count(scratch);
            data.SetAllCounts(scratch, update: false);
            scratch.Clear();
        }

        return data;
    }
}
