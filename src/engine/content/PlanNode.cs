namespace vrk.engine.content;

/// <summary>An element of a file that becomes an object or component. Files are read once into these and built from them.</summary>
internal abstract class PlanNode(int slot)
{
    /// <summary>Where a <see cref="Building"/> keeps what it made of the node.</summary>
    public int Slot => slot;
}

internal sealed class ObjectPlan(int slot) : PlanNode(slot)
{
    public readonly List<ComponentPlan> Components = [];
    public readonly List<ObjectPlan> Children = [];

    /// <summary>What is written on parts of the used template.</summary>
    public readonly List<Change> Changes = [];

    public readonly ObjectSettings Settings = new();

    /// <summary>The template that is used here, if any.</summary>
    public FilePlan? Template { get; set; }

    /// <summary>The components that a reference to this object can mean, in order, with the way to them.</summary>
    public IEnumerable<Address> ReachableComponents()
    {
        foreach (var address in Template?.Root?.ReachableComponents() ?? [])
        {
            yield return address.Within(this);
        }

        foreach (var component in Components)
        {
            yield return new Address([], component);
        }
    }
}

internal sealed class ComponentPlan(int slot, Type type) : PlanNode(slot)
{
    public readonly List<MemberPlan> Members = [];

    public Type Type => type;

    public bool? Enabled { get; set; }
}

/// <summary>The way to a node: through the slots of the templates used on the way.</summary>
internal sealed record Address(int[] Through, PlanNode Node)
{
    public Address Within(ObjectPlan user) => new([user.Slot, .. Through], Node);
}

/// <summary>Something that a file writes on a part of a template that it uses.</summary>
internal readonly record struct Change(Address Target, ObjectSettings? Settings, bool? Enabled, MemberPlan? Member);
