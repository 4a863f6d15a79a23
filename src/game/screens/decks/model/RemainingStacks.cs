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

    protected override void count(Dictionary<ArchetypeID, int> counts)
    {
        foreach (var (id, count) in available.Counts)
        {
            counts[id] = count;
        }

        foreach (var (id, count) in removed.SelectMany(static used => used.Counts))
        {
            counts[id] = counts.GetValueOrDefault(id) - count;
        }
    }
}
