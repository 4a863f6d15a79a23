namespace vrk.engine.content;

/// <summary>An element of a file that becomes an object or a component.</summary>
/// <param name="slot">Where a <see cref="Building"/> keeps what it makes of the node.</param>
/// <param name="line">The element's line, for messages.</param>
internal abstract class PlanNode(int slot, int line)
{
    public int Slot => slot;

    public int Line => line;
}

internal sealed class ObjectPlan(int slot, int line) : PlanNode(slot, line)
{
    public readonly ObjectSettings Settings = new();
    public readonly List<ComponentPlan> Components = [];
    public readonly List<ObjectPlan> Children = [];

    /// <summary>What the file writes on parts of the template that is used here.</summary>
    public readonly List<Change> Changes = [];

    /// <summary>The template that is used here, if any.</summary>
    public FilePlan? Template { get; set; }

    /// <summary>The components of the object, in order, those of its template first.</summary>
    public IEnumerable<Address> AllComponents()
    {
        foreach (var address in Template?.Root?.AllComponents() ?? [])
        {
            yield return address.Below(this);
        }

        foreach (var component in Components)
        {
            yield return new Address([], component);
        }
    }
}

internal sealed class ComponentPlan(int slot, int line, Type type) : PlanNode(slot, line)
{
    public readonly List<MemberPlan> Members = [];

    public Type Type => type;

    public bool Enabled { get; set; } = true;
}

/// <summary>The way from a file to a node: through the slots of the objects whose templates hold it.</summary>
internal readonly record struct Address(int[] Through, PlanNode Node)
{
    /// <summary>The way from outside the template that an object uses.</summary>
    public Address Below(ObjectPlan user) => Node is null ? this : new Address([user.Slot, .. Through], Node);

    /// <summary>The way on to a node below this one.</summary>
    public Address Then(in Address inner) => new([.. Through, .. inner.Through], inner.Node);
}

/// <summary>Something that a file writes on a part of a template that it uses: one of the three.</summary>
internal readonly record struct Change(Address Target, ObjectSettings? Settings = null, bool? Enabled = null, MemberPlan? Member = null);
