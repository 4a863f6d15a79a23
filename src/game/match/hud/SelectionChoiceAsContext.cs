using vantrel.context;
using vrk.core.match.selection;

namespace vantrel.match.hud;

/// <summary>Has the sentence on the board say what the player is asked.</summary>
public sealed class SelectionChoiceAsContext : Component
{
    [Authored]
    private string contextName = "CurrentSelectionChoice";

    protected override void OnStarted() => ContextObjectUtil.CreateContextObject(contextName).Add(new CurrentSelectionPromptDisplay(Selection.Get()));

    protected override void OnDestroyed() => ContextObjectUtil.CleanupContextObject(contextName, warnIfMissing: false);
}
