using vrk.engine.drawing;

namespace vrk.engine.content;

/// <summary>
/// Makes the objects of a file once. First all objects and components, then their members, so that references find what
/// they mean. Nothing is active meanwhile, so no hook runs.
/// </summary>
internal sealed class Building(FilePlan plan, Resources resources)
{
    private readonly FilePlan plan = plan;
    private readonly EngineObject?[] made = new EngineObject?[plan.Slots];
    private readonly Placement[] placements = new Placement[plan.Slots];

    /// <summary>The templates used in this file.</summary>
    private readonly Dictionary<int, Building> used = [];

    public Resources Resources => resources;

    public void Report(int line, string message) => resources.Report(new ContentFault(plan.Name + ".xml", line, message));

    /// <summary>Makes the objects of a scene.</summary>
    public void MakeScene()
    {
        foreach (var root in plan.Roots)
        {
            make(root, parent: null, layer: 0);
        }

        Fill();
    }

    /// <summary>Makes the object of a template, without its members.</summary>
    public SceneObject MakeRoot(Transform? parent = null, int layer = 0, bool onCanvas = false) =>
        make(plan.Root!, parent, layer, onCanvas);

    public void Fill()
    {
        foreach (var root in plan.Roots)
        {
            fill(root);
        }
    }

    public EngineObject? At(Address address)
    {
        var building = this;

        foreach (var slot in address.Through)
        {
            if (!building.used.TryGetValue(slot, out building!))
            {
                return null;
            }
        }

        return building.made[address.Node.Slot];
    }

    private SceneObject make(ObjectPlan node, Transform? parent, int layer, bool onCanvas = false)
    {
        layer = node.Settings.Layer ?? layer;
        onCanvas |= parent is RectTransform || node.Settings.Placement is not null || node.Components.Exists(component => component.Type == typeof(Canvas));
        SceneObject owner;

        if (node.Template is { Root: not null } template)
        {
            var inner = new Building(template, resources);
            used.Add(node.Slot, inner);
            owner = inner.MakeRoot(parent, layer, onCanvas);
        }
        else
        {
            owner = onCanvas ? SceneObject.WithRect(nameOf(node), parent) : new SceneObject(nameOf(node), parent);
            owner.Layer = layer;
        }

        made[node.Slot] = owner;
        apply(node, node.Settings);

        foreach (var component in node.Components)
        {
            try
            {
                made[component.Slot] = owner.AddComponent(component.Type);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, owner);
            }
        }

        var body = node.Template?.Body is { } address ? ((SceneObject)At(address.Within(node))!).Transform : owner.Transform;

        foreach (var child in node.Children)
        {
            make(child, body, layer);
        }

        return owner;
    }

    private static string nameOf(ObjectPlan node) =>
        node.Settings.Name ?? (node.Components.Count > 0 ? node.Components[0].Type.Name : "Object");

    /// <summary>Gives an object what a file says about it, over what the template says that it comes from.</summary>
    private void apply(ObjectPlan node, ObjectSettings settings)
    {
        if (used.TryGetValue(node.Slot, out var inner))
        {
            inner.apply(inner.plan.Root!, settings);
            return;
        }

        var owner = (SceneObject)made[node.Slot]!;
        owner.Name = settings.Name ?? owner.Name;
        owner.Tag = settings.Tag ?? owner.Tag;
        owner.Layer = settings.Layer ?? owner.Layer;
        owner.SetActive(settings.Active ?? owner.ActiveSelf);

        if (owner.Transform is RectTransform rect)
        {
            placements[node.Slot] = settings.Placement.GetValueOrDefault().Over(placements[node.Slot]);
            placements[node.Slot].Apply(rect);
        }

        owner.Transform.LocalPosition = settings.Position ?? owner.Transform.LocalPosition;
        owner.Transform.LocalRotation = settings.Rotation ?? owner.Transform.LocalRotation;
        owner.Transform.LocalScale = settings.Scale ?? owner.Transform.LocalScale;
    }

    private void fill(ObjectPlan node)
    {
        if (used.TryGetValue(node.Slot, out var inner))
        {
            inner.Fill();

            foreach (var change in node.Changes)
            {
                applyChange(change);
            }
        }

        foreach (var component in node.Components)
        {
            if (made[component.Slot] is Component target)
            {
                fill(component, target);
            }
        }

        foreach (var child in node.Children)
        {
            fill(child);
        }
    }

    private void fill(ComponentPlan component, Component target)
    {
        target.Enabled = component.Enabled ?? true;

        foreach (var member in component.Members)
        {
            member.Apply(target, this);
        }
    }

    private void applyChange(in Change change)
    {
        if (change.Settings is not null)
        {
            var owner = this;

            foreach (var slot in change.Target.Through)
            {
                owner = owner.used[slot];
            }

            owner.apply((ObjectPlan)change.Target.Node, change.Settings);
        }
        else if (At(change.Target) is Component target)
        {
            target.Enabled = change.Enabled ?? target.Enabled;
            change.Member?.Apply(target, this);
        }
    }
}
