namespace vrk.core.rendering.animators.modules;

/// <summary>Lets the drawn way begin where the item was, neither stretched nor turned to where it goes.</summary>
public sealed class OffsetWithPathRootModule() : RenderRootModule(128)
{
    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        var offset = root.Transform.TransformPoint(root.StaticPath!.Transform.LocalPosition) - root.Transform.Position;
        root.Transform.Position = root.InitialConfig.Transform.position + offset;
    }
}
