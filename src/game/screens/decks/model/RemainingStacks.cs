using vrk.core.archetypes;

namespace vantrel.decks.model;

/// <summary>
/// What a player can still put into a deck: all cards that there are for it, without those that are in use already. Where more are used
/// than there are, the number is below 0.
/// </summary>
/// <param name="available">All that there are.</param>
/// <param name="basicMana">Those of the screen.</param>
/// <param name="removed">Those in use, such as the deck and its market.</param>
public sealed class RemainingStacks(IArchetypeStacks available, BasicMana basicMana, params IArchetypeStacks[] removed)
    : CountedStacks(available.Source, basicMana)
{
    /// <summary>How many of each card the others have, now and before their last change.</summary>
    private Dictionary<ArchetypeID, int> used = [];
    private Dictionary<ArchetypeID, int> before = [];
    private ulong availableVersion;

    protected override ulong sourceVersion
    {
        get
        {
            var sum = available.CountsVersion;

            foreach (var used in removed)
            {
                sum += used.CountsVersion;
            }

            return sum;
        }
    }

    /// <summary>When only the deck has changed, so have few numbers.</summary>
    protected override bool count(Dictionary<ArchetypeID, int> counts)
    {
        var isOther = availableVersion != available.CountsVersion;
        availableVersion = available.CountsVersion;
        (used, before) = (before, used);
        used.Clear();

        foreach (var (id, count) in removed.SelectMany(static pile => pile.Counts))
        {
            used[id] = used.GetValueOrDefault(id) + count;
        }

        foreach (var id in isOther ? available.Counts.Keys.Concat(used.Keys) : used.Keys.Concat(before.Keys))
        {
            counts[id] = available.Counts.GetValueOrDefault(id) - used.GetValueOrDefault(id);
        }

        return isOther;
    }
}
