/*
 * Fills a list with archetypes that are all made from one shared sample card. Its fields are
 * overwritten before each Make, and those that make doesn't set keep what the sample came with.
 */
using vantrel.cards;
using vrk.core.archetypes;
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>Fills a case with cards.</summary>
public sealed class CaseDemo : Component
{
    [Authored]
    private ItemList cards = null!;

    /// <summary>What they are all made like.</summary>
    [Authored]
    private SampleCard sample = null!;

    [Authored]
    private int count = 12;

    protected override void OnStarted() => cards.SetData(Enumerable.Range(0, count).Select(make));

    private ArchetypeComponent make(int number)
    {
        // Number 7 gives color 2, cost 1, strength 4 and health 4, under the title "Wanderer 8".
        var color = (Colors)(number % 5);
        (sample.Title, sample.Colors, sample.Influence) = ($"Wanderer {number + 1}", [color], [color]);
        (sample.Cost, sample.Strength, sample.Health) = (1 + (number % 7), 1 + (number % 4), 2 + (number % 5));
        sample.Image = $"unit/{color}/{number}".ToLowerInvariant();
        return sample.Make();
    }
}
