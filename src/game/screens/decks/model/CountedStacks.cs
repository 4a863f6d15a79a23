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

    public ArchetypeStack? FindStack(ArchetypeComponent card) => counted().FindStack(card);

    /// <summary>That of all from which the numbers follow.</summary>
    protected abstract ulong sourceVersion { get; }

    /// <summary>Counts anew.</summary>
    /// <param name="counts">Gets how many there are of each card, or at least of those whose number has changed.</param>
    /// <returns>Whether it got all cards.</returns>
    protected abstract bool count(Dictionary<ArchetypeID, int> counts);

    private ArchetypeStacks counted()
    {
        if (countedVersion != sourceVersion)
        {
            countedVersion = sourceVersion;

            if (count(scratch))
            {
                data.SetAllCounts(scratch, update: false);
            }
            else
            {
                data.Change(scratch);
            }

            scratch.Clear();
        }

        return data;
    }
}
