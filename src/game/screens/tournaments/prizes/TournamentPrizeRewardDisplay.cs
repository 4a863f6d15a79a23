/*
 * Merges rewards by the name of their picture and adds up their amounts, so that a prize shows
 * each picture once. Rewards without a picture are left out.
 */
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.tournaments.prizes;

/// <summary>Rewards that look the same, as one.</summary>
public sealed record TournamentPrizeRewardDisplay(RewardDefinition RewardDefinition, TournamentPrizeImageData Picture, ArchetypeComponent? Archetype)
{
    public int RewardAmount { get; private set; }

    /// <summary>In the order in which they come.</summary>
    /// <param name="had">Is taken off.</param>
    public static IReadOnlyList<TournamentPrizeRewardDisplay> Merge(IEnumerable<RewardDefinition> rewards, IEnumerable<RewardDefinition>? had = null)
    {
        var merged = new OrderedDictionary<string, TournamentPrizeRewardDisplay>();

        foreach (var reward in rewards)
        {
            if (TournamentPrizeImageData.Of(reward) is { } picture)
            {
                if (!merged.TryGetValue(picture.Picture, out var display))
                {
                    // The first reward with a picture supplies the definition and archetype for
                    // the whole entry; later ones only add to its amount.
                    merged[picture.Picture] = display = new TournamentPrizeRewardDisplay(reward, picture, TournamentPrizeImageData.ArchetypeOf(reward));
                }

                display.RewardAmount += reward.RewardAmount;
            }
        }

        foreach (var reward in had ?? [])
        {
            // The subtraction happens inside the condition: 100 and 50 make 150, and 50 had leaves
            // 100, while 150 had leaves 0 and removes the entry.
            if (TournamentPrizeImageData.Of(reward) is { } picture && merged.TryGetValue(picture.Picture, out var display)
                && (display.RewardAmount -= reward.RewardAmount) <= 0)
            {
                merged.Remove(picture.Picture);
            }
        }

        return merged.Values;
    }
}
