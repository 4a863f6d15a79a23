using vantrel.match.hints;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the tutorial points at something of this kind, or at this very thing.</summary>
public sealed class TutorialHintModeCondition : BoardCondition
{
    [Authored]
    private string mode = "";

    [Authored]
    private bool requireEntityId;

    private TutorialHintMode? hints;

    public override bool Applies() => hints.Exists() && hints.IsInMode(mode);

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        Applies() && (!requireEntityId || hints!.IsActiveEntity(entity.EntityID));

    protected override void OnStarted() => hints = Finder.TryFind<TutorialHintMode>();
}
