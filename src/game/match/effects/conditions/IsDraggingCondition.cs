using vantrel.match.selection.drag;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the player holds it, or aims with it.</summary>
public sealed class IsDraggingCondition : EffectCondition
{
    [Authored]
    private bool not;

    /// <summary>Null where nothing can be held.</summary>
    private ClickAndDrag? drag;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => (drag.Exists() && drag.DraggedCard == entity) != not;

    protected override void OnStarted() => drag = Finder.TryFind<ClickAndDrag>();
}
