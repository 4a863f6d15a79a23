using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.hints;

/// <summary>Has an animator show whether the player can play a card out of their market.</summary>
public sealed class AnimateMarketHasPlayableEntity : AnimateSelectableEntity
{
    protected override bool isValidSelection(IEntityListSelection choice) => choice is SelectionWithTargetsAndActionsNode;

    protected override bool isValidEntity(EntityID entity, IEntityListSelection choice) => choice.PeekNode(entity) is IActionSelection;
}
