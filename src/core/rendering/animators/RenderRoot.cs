using vrk.core.ui.space;

namespace vrk.core.rendering.animators;

/// <summary>Stands for one item within an effect. What its modules make of its place is how the item is shown.</summary>
public sealed class RenderRoot : Component
{
    private RenderRootModule[] modules = [];
    private bool started;

    /// <summary>What the clips move in place of the root itself, for ways that are fitted to where the item comes from and goes to.</summary>
    [Authored]
    private RenderRootStaticPath? staticPath;

    /// <summary>How the item was shown when the effect began.</summary>
    public VisibilityConfiguration InitialConfig { get; private set; } = new();

    public RenderRootStaticPath? StaticPath => staticPath;

    public void UpdateCard(DataComposition item, VisibilityConfiguration configuration)
    {
        if (staticPath.Exists())
        {
            new GlobalTransform(staticPath.Transform).ApplyToTransform(Transform);
        }

        foreach (var module in modules)
        {
            if (module.Exists())
            {
                module.UpdateCard(this, item, configuration);
            }
        }
    }

    /// <summary>Keeps a copy: the configuration is lent anew in each frame.</summary>
    internal void Begin(VisibilityConfiguration configuration)
    {
        InitialConfig = (VisibilityConfiguration)configuration.Clone();

        if (!started)
        {
            InitialConfig.Transform.ApplyToTransform(Transform);
        }
    }

    protected override void OnCreated()
    {
        var found = new List<RenderRootModule>();
        Object.GetComponentsInChildren(found);
        modules = [.. found.OrderBy(static module => module.ExecutionOrder)];
    }

    protected override void OnStarted() => started = true;
}
