/*
 * Pairs an authored strategy name with a selection rule that subclasses supply, which may answer
 * null.
 */
using vrk.core.input.modules;

namespace vrk.core.input.navigation;

public abstract class OnActivationSelector : Component, ISelectOnActivationStrategy
{
    [Authored]
    private string initialSelectionStrategy = "Any";

    public string StrategyName => initialSelectionStrategy;

    public abstract SceneObject? GetSelection(SceneObject? lastSelection);
}
