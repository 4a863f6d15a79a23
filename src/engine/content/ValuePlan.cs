using System.Collections;

namespace vrk.engine.content;

/// <summary>A value as a file gives it.</summary>
internal abstract class ValuePlan
{
    /// <summary>The value for the objects that are being built. False if there is none, which was reported then.</summary>
    public abstract bool Make(Building building, out object? value);
}

/// <summary>A value that never changes, so that all can share it.</summary>
internal sealed class FixedValue(object? value) : ValuePlan
{
    public override bool Make(Building building, out object? made)
    {
        made = value;
        return true;
    }
}

/// <summary>A template or another asset, by its name.</summary>
internal sealed class NamedValue(Type type, string name, int line) : ValuePlan
{
    public override bool Make(Building building, out object? value)
    {
        if (building.Resources.Find(type, name, out value) is not { } problem)
        {
            return true;
        }

        building.Plan.Report(line, problem);
        return false;
    }
}

/// <summary>An object or component of the same file, or of a template that it uses.</summary>
internal sealed class ReferenceValue(Type type) : ValuePlan
{
    private Address? target;

    /// <summary>Points the reference to a node, or to the component of an object that the member's type asks for.</summary>
    /// <returns>Null, or that the node has none.</returns>
    public string? Link(in Address node, string text)
    {
        if (type == typeof(SceneObject) || typeof(Transform).IsAssignableFrom(type))
        {
            target = node;
            return null;
        }

        if (node.Node is ComponentPlan component && type.IsAssignableFrom(component.Type))
        {
            target = node;
            return null;
        }

        foreach (var inner in (node.Node as ObjectPlan)?.AllComponents() ?? [])
        {
            if (type.IsAssignableFrom(((ComponentPlan)inner.Node).Type))
            {
                target = node.Then(inner);
                return null;
            }
        }

        return node.Node is ComponentPlan other ? $"{text} is a {other.Type.Name}, not a {type.Name}." : $"{text} has no {type.Name}.";
    }

    public override bool Make(Building building, out object? value)
    {
        value = target is { } address ? building.At(address) : null;

        if (type == typeof(SceneObject))
        {
            value = value is Component component ? component.Object : value;
        }
        else if (typeof(Transform).IsAssignableFrom(type))
        {
            value = value is Component component ? component.Transform : value is SceneObject owner ? owner.Transform : null;
        }

        return value is not null;
    }
}

/// <summary>An array or list.</summary>
internal sealed class ListValue(Type type, Type itemType, List<ValuePlan> items) : ValuePlan
{
    public override bool Make(Building building, out object? value)
    {
        var made = new ArrayList(items.Count);

        foreach (var item in items)
        {
            if (item.Make(building, out var one))
            {
                made.Add(one);
            }
        }

        var array = made.ToArray(itemType);
        value = type.IsArray ? array : Activator.CreateInstance(type, array);
        return true;
    }
}

/// <summary>A record with authored members of its own, or a data asset.</summary>
internal sealed class RecordValue(Type type, int line) : ValuePlan
{
    public readonly List<MemberPlan> Members = [];

    public Type Type => type;

    public override bool Make(Building building, out object? value)
    {
        if (!TryCreate(building, out value))
        {
            return false;
        }

        Fill(value!, building);
        return true;
    }

    public bool TryCreate(Building building, out object? record)
    {
        record = building.Create(type, line);
        return record is not null;
    }

    public void Fill(object record, Building building)
    {
        foreach (var member in Members)
        {
            member.Apply(record, building);
        }

        building.Check(record, line);
    }
}
