/*
 * Fills a requester and a count from the node whenever the model changes. An archetype that is
 * unknown or has no composition leaves the requester as it was.
 */
using System.Globalization;
using vantrel.cards.views;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.rewards.nodes;

/// <summary>Shows what a box holds, and how many of it.</summary>
public sealed class ArchetypeRewardNodeRenderer : Subscriber<ArchetypeRewardNode>
{
    /// <summary>Shows the thing itself.</summary>
    [Authored]
    private ArchetypeRequester requester = null!;

    [Authored]
    private Text countRenderer = null!;

    protected override void modelChanged()
    {
        var isKnown = Archetypes.Find().TryGetArchetype(Model!.ArchetypeID, out var archetype) && archetype.Composition is not null;

        if (isKnown)
        {
            // The view gets a copy of its own, so the archetype's composition isn't shared with
            // it.
            requester.ArchetypeComposition = archetype!.Composition!.ShallowClone();
        }

        // A count of 3 shows "x3"; a single thing, or an unknown one, shows no number.
        countRenderer.SetActive(isKnown && Model.Count > 1);
        countRenderer.Value = string.Create(CultureInfo.CurrentCulture, $"x{Model.Count}");
    }
}
