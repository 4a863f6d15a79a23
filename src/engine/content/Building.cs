/*
 * Turns a file's plan into live objects in two passes: MakeObjects must run first, then Fill. Each
 * template used gets a Building of its own, kept under the slot of the node that uses it, so
 * templates nest to any depth. Settings and changes from an outer file are passed down to the
 * Building that made the object, where they go over the template's own. Objects are looked up by
 * slot, or by an Address that leads through nested Buildings.
 */
using System.Reflection;
using vrk.engine.drawing;

namespace vrk.engine.content;

/// <summary>
/// Makes the objects of a file once. First all objects and components, then their members, so that references find what
/// they mean. It happens where nothing is active, so no hook runs.
/// </summary>
internal sealed class Building(FilePlan plan, Resources resources)
{
    /// <summary>
    /// Indexed by slot, objects and components alike. An entry is null until its object is made,
    /// and stays null for a component whose making failed.
    /// </summary>
    private readonly EngineObject?[] made = new EngineObject?[plan.Slots];

    /// <summary>What was made of the templates that the file uses, by the slots of the objects there.</summary>
    private readonly Dictionary<int, Building> used = [];

    /// <summary>Where objects lie that the files which use this one have moved, by their slots.</summary>
    private readonly Dictionary<int, Placement> moved = [];

    public FilePlan Plan => plan;

    public Resources Resources => resources;

    /// <summary>Makes the objects of a scene, or that of a template, without their members.</summary>
    /// <returns>The last root object.</returns>
    public SceneObject? MakeObjects()
    {
        SceneObject? last = null;

        foreach (var root in Plan.Roots)
        {
            last = make(root, parent: null, layer: 0, onCanvas: false);
        }

        return last;
    }

    public void Fill()
    {
        foreach (var root in Plan.Roots)
        {
            fill(root);
        }
    }

    /// <summary>
    /// Works only once the objects are made, since the nested Buildings on the way are added by
    /// make.
    /// </summary>
    public EngineObject? At(in Address address) => inside(address).made[address.Node.Slot];

    /// <summary>
    /// Returns null after reporting a failure, so a caller must be ready to go without the object.
    /// </summary>
    public object? Create(Type type, int line)
    {
        try
        {
            return Activator.CreateInstance(type, nonPublic: true);
        }
        catch (Exception failure)
        {
            reportMaking(type, failure, line);
            return null;
        }
    }

    /// <summary>Reports what something finds wrong with itself.</summary>
    public void Check(object made, int line)
    {
        if (made is IFaultFinder finder)
        {
            foreach (var fault in finder.FindFaults())
            {
                Plan.Report(line, fault);
            }
        }
    }

    private Building inside(in Address address)
    {
        var building = this;

        foreach (var slot in address.Through)
        {
            building = building.used[slot];
        }

        return building;
    }

    private SceneObject make(ObjectPlan node, Transform? parent, int layer, bool onCanvas)
    {
        // A node without a layer takes its parent's: under a parent on layer 5 it gets 5, unless
        // it names another.
        layer = node.Settings.Layer ?? layer;
        // An object needs a RectTransform if its parent has one, if it has a placement, or if it
        // carries a Canvas. It is settled before the object is made, because the kind of transform
        // is chosen at creation.
        onCanvas |= parent is RectTransform || node.Settings.Placement is not null || node.Components.Exists(component => component.Type == typeof(Canvas));
        SceneObject owner;

        if (node.Template is { } template)
        {
            var inner = new Building(template, resources);
            used.Add(node.Slot, inner);
            owner = inner.make(template.Root!, parent, layer, onCanvas);
        }
        else
        {
            owner = onCanvas ? SceneObject.WithRect(nameOf(node), parent) : new SceneObject(nameOf(node), parent);
            owner.Layer = layer;
        }

        // For a template, the same object is recorded here and in the inner Building, under a slot
        // of each.
        made[node.Slot] = owner;
        // Runs after the template's root got its own settings, so that those of this node win.
        apply(node, node.Settings);

        foreach (var component in node.Components)
        {
            made[component.Slot] = add(owner, component);
        }

        // Children go below the object that the template names as its body, or else below the
        // root. The address is extended by this node because the body lies in the inner Building.
        var body = node.Template?.Body is { } address ? ((SceneObject)At(address.Below(node))!).Transform : owner.Transform;

        foreach (var child in node.Children)
        {
            make(child, body, layer, onCanvas: false);
        }

        return owner;
    }

    private static string nameOf(ObjectPlan node) => node.Components.Count > 0 ? node.Components[0].Type.Name : "Object";

    private Component? add(SceneObject owner, ComponentPlan component)
    {
        try
        {
            return owner.AddComponent(component.Type);
        }
        catch (Exception failure)
        {
            reportMaking(component.Type, failure, component.Line);
            return null;
        }
    }

    private void reportMaking(Type type, Exception failure, int line)
    {
        // Activator wraps what a constructor throws, so the inner exception has the message worth
        // reporting.
        var cause = failure is TargetInvocationException { InnerException: { } inner } ? inner : failure;
        Plan.Report(line, $"{type.Name} can't be made: {cause.Message}");
    }

    /// <summary>Gives an object what a file says about it, over what the template says from which it comes.</summary>
    private void apply(ObjectPlan node, ObjectSettings settings)
    {
        // Only the Building that made the object applies settings; with templates in templates
        // this passes on level by level.
        if (used.TryGetValue(node.Slot, out var inner))
        {
            inner.apply(inner.Plan.Root!, settings);
            return;
        }

        var owner = (SceneObject)made[node.Slot]!;
        owner.Name = settings.Name ?? owner.Name;
        owner.Tag = settings.Tag ?? owner.Tag;
        owner.Layer = settings.Layer ?? owner.Layer;
        owner.SetActive(settings.Active ?? owner.ActiveSelf);

        if (owner.Transform is RectTransform rect)
        {
            place(rect, node, settings);
        }

        owner.Transform.LocalPosition = settings.Position ?? owner.Transform.LocalPosition;
        owner.Transform.LocalRotation = settings.Rotation ?? owner.Transform.LocalRotation;
        owner.Transform.LocalScale = settings.Scale ?? owner.Transform.LocalScale;
    }

    private void place(RectTransform rect, ObjectPlan node, ObjectSettings settings)
    {
        var placement = node.Settings.Placement.GetValueOrDefault().Over(default);

        // Settings other than the node's own come from a file that uses this one. Without a
        // placement they leave the rectangle as it is.
        if (settings != node.Settings)
        {
            if (settings.Placement is not { } wanted)
            {
                return;
            }

            // Remembering the merged placement lets a further outer file change one part of it and
            // keep what the files between have set.
            moved[node.Slot] = placement = wanted.Over(moved.GetValueOrDefault(node.Slot, placement));
        }

        placement.Apply(rect);
    }

    private void fill(ObjectPlan node)
    {
        // The template is filled before its changes are applied, otherwise its own members would
        // overwrite them.
        if (used.TryGetValue(node.Slot, out var inner))
        {
            inner.Fill();
            node.Changes.ForEach(change);
        }

        foreach (var component in node.Components)
        {
            // A component that couldn't be made was reported then and is passed over here.
            if (made[component.Slot] is Component target)
            {
                target.Enabled = component.Enabled;
                component.Members.ForEach(member => member.Apply(target, this));
                // Checked after all members of this file are set, but changes from a file that
                // uses it come later and aren't checked again here.
                Check(target, component.Line);
            }
        }

        node.Children.ForEach(fill);
    }

    private void change(Change change)
    {
        if (change.Settings is not null)
        {
            inside(change.Target).apply((ObjectPlan)change.Target.Node, change.Settings);
        }
        else if (At(change.Target) is Component target)
        {
            // A change may touch only the switch or only a member; what it leaves out keeps its
            // value.
            target.Enabled = change.Enabled ?? target.Enabled;
            change.Member?.Apply(target, this);
        }
    }
}
