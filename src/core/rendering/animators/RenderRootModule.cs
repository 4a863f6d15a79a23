namespace vrk.core.rendering.animators;

/// <summary>One step from the place of a <see cref="RenderRoot"/> to how its item is shown. It stands on the root or below it.</summary>
/// <param name="executionOrder">Where it usually has its turn.</param>
public abstract class RenderRootModule(int executionOrder) : Component
{
    /// <summary>Those with smaller numbers have their turn first.</summary>
    [Authored("executionOrder")]
    public int ExecutionOrder { get; private set; } = executionOrder;

    /// <param name="root">Knows how the item was shown at the beginning.</param>
    /// <param name="item">The item.</param>
    /// <param name="configuration">How the layers below want it to be shown, as the modules before have changed it.</param>
    public abstract void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration);
}
