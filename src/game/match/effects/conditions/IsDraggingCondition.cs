using vantrel.match.selection.drag;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.services;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the player holds it, or aims with it.</summary>
public sealed class IsDraggingCondition : EffectCondition
{
    private ClickAndDrag drag = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => drag.DraggedCard == entity;

    protected override void OnStarted() => drag = Finder.FindOrThrow<ClickAndDrag>();
}
