using System.Collections;

namespace vrk.engine.content;

/// <summary>A member's value as a file gives it.</summary>
internal abstract class ValuePlan
{
    /// <summary>The value for the objects that are being built. False if there is none, which was reported then.</summary>
    public abstract bool Make(Building building, out object? value);
}

/// <summary>A value that never changes and can be shared.</summary>
internal sealed class FixedValue(object? value) : ValuePlan
{
    public override bool Make(Building building, out object? made)
    {
        made = value;
        return true;
    }
}

/// <summary>An object or component of the same file, or of a template that it uses.</summary>
internal sealed class ReferenceValue(Type type) : ValuePlan
{
    /// <summary>Set when the whole file is read, since references may point forwards.</summary>
    public Address? Target { get; set; }

    public override bool Make(Building building, out object? value)
    {
        value = Target is null ? null : building.At(Target);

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

/// <summary>A template or another asset, by its name.</summary>
internal sealed class NamedValue(Type type, string name, int line) : ValuePlan
{
    public override bool Make(Building building, out object? value)
    {
        value = building.Resources.Find(type, name, out var problem);

        if (problem is not null)
        {
            building.Report(line, problem);
        }

        return value is not null;
    }
}

/// <summary>An array or list.</summary>
internal sealed class ListValue(Type type, Type itemType, List<ValuePlan> items) : ValuePlan
{
    public override bool Make(Building building, out object? value)
    {
        var made = new List<object?>(items.Count);

        foreach (var item in items)
        {
            if (item.Make(building, out var one))
            {
                made.Add(one);
            }
        }

        var list = type.IsArray ? Array.CreateInstance(itemType, made.Count) : (IList)Activator.CreateInstance(type, made.Count)!;

        for (var i = 0; i < made.Count; i++)
        {
            if (type.IsArray)
            {
                list[i] = made[i];
            }
            else
            {
                list.Add(made[i]);
            }
        }

        value = list;
        return true;
    }
}

/// <summary>A record with authored members of its own, or a data asset written in place.</summary>
internal sealed class RecordValue(Type type, List<MemberPlan> members) : ValuePlan
{
    public override bool Make(Building building, out object? value)
    {
        value = Activator.CreateInstance(type, nonPublic: true)!;

        foreach (var member in members)
        {
            member.Apply(value, building);
        }

        return true;
    }
}
