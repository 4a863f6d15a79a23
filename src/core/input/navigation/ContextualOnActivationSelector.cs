/*
 * Tries candidates in a fixed order and returns the first that will do, measuring remembered
 * objects against what the active input context offers.
 */
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Selects what the player last had selected, or else where the active context begins.</summary>
public sealed class ContextualOnActivationSelector : OnActivationSelector
{
    public override SceneObject? GetSelection(SceneObject? lastSelection)
    {
        var events = EventSystem.Current!;
        var context = events.GetComponentOrThrow<InputContextManager>().ActiveContext;
        var initial = context?.GetInitialSelection();

        // The present selection wins over the remembered one, so a valid selection is never moved;
        // null means that no candidate was left.
        return isAcceptable(events.Selected) ? events.Selected
            : isAcceptable(lastSelection) ? lastSelection
            : initial.Exists() ? initial.Object
            : isAcceptable(events.First) ? events.First
            : null;

        // Without an active context, being active in the hierarchy is enough, even for an object
        // that has no Selectable.
        bool isAcceptable(SceneObject? candidate) =>
            candidate.Exists() && candidate.ActiveInHierarchy
            && (context is null || (candidate.TryGetComponent<Selectable>(out var control) && context.AvailableSelectables.Contains(control)));
    }
}
