using vantrel.match.hints;
using vrk.core.match;

namespace vantrel.match.selection.drag;

/// <summary>Shows that a unit is the one with which the player aims.</summary>
public sealed class UnitAnimateDragged() : AnimateEntityFlag("Dragged")
{
    private ClickAndDrag? drag;

    protected override bool applies(EntityComponent entity) => (drag.Exists() || Finder.TryFind(out drag)) && drag.DraggedCard == entity;
}
