/*
 * Takes an entity whose parent is a hand or deck, looks for it in the current offer's list and
 * checks that its node there is an action.
 */
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the player can play it now, out of the hand or the deck.</summary>
public sealed class IsPlayableCondition : EffectCondition
{
    [Authored]
    private bool not;

    private Selection selection = null!;

    /// <summary>
    /// The whole chain of &amp;&amp; is the test before the question mark. With not set, a listed
    /// card gives false whatever its node is.
    /// </summary>
    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK
        && selection.CurrentOffer is IEntityListSelection list
        && list.AvailableSelections.Contains(entity.EntityID)
            ? !not && list.PeekNode(entity.EntityID) is IActionSelection
            : not;

    protected override void OnStarted() => selection = Selection.Get();
}
