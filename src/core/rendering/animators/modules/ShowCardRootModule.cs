namespace vrk.core.rendering.animators.modules;

/// <summary>Says whether the item is seen; clips change it.</summary>
public sealed class ShowCardRootModule() : RenderRootModule(192)
{
    [Authored]
    private bool visible;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) => configuration.Show = visible;
}
