using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace vrk.engine.animation;

/// <summary>Reads and writes one member of a class. The code is generated on first use, since clips write every frame.</summary>
internal abstract class MemberAccess
{
    private static readonly ConcurrentDictionary<(Type Owner, string Name), MemberAccess?> known = new();

    /// <summary>An object's own active flag.</summary>
    public static MemberAccess Active { get; } = new MemberAccess<bool>(
        static owner => ((SceneObject)owner).ActiveSelf, static (owner, active) => ((SceneObject)owner).SetActive(active));

    /// <summary>The member of that name, authored or not, public or not; null if there is none that can be set.</summary>
    public static MemberAccess? Find(Type owner, string name) =>
        known.GetOrAdd((owner, name), static key => find(key.Owner, key.Name) is { } member ? make(member) : null);

    /// <summary>Reads the keys of a track as values of the member; null if they don't fit.</summary>
    /// <param name="text">What stands in the track.</param>
    /// <param name="part">The letter of a part of the value, or nothing for all of it.</param>
    public abstract TrackKeys? ReadKeys(string text, string part);

    /// <summary>Makes the member of one object something that clips can write.</summary>
    public abstract Target For(EngineObject owner);

    private static MemberInfo? find(Type owner, string name)
    {
        if (AuthoredType.Of(owner).Find(name) is { } authored)
        {
            return authored.Member;
        }

        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        for (var type = owner; type != typeof(object); type = type.BaseType!)
        {
            if (Array.Find(type.GetProperties(own), property => isNamed(property) && property is { CanRead: true, CanWrite: true }) is { } property)
            {
                return property;
            }

            if (Array.Find(type.GetFields(own), field => isNamed(field) && !field.IsInitOnly) is { } field)
            {
                return field;
            }
        }

        return null;

        bool isNamed(MemberInfo member) => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    private static MemberAccess make(MemberInfo member)
    {
        var type = (member as FieldInfo)?.FieldType ?? ((PropertyInfo)member).PropertyType;

        return (MemberAccess)Activator.CreateInstance(
            typeof(MemberAccess<>).MakeGenericType(type),
            generate(member, "get", typeof(Func<,>).MakeGenericType(typeof(EngineObject), type), type, [typeof(EngineObject)]),
            generate(member, "set", typeof(Action<,>).MakeGenericType(typeof(EngineObject), type), null, [typeof(EngineObject), type]))!;
    }

    private static Delegate generate(MemberInfo member, string verb, Type form, Type? result, Type[] parameters)
    {
        var method = new DynamicMethod($"{verb} {member.Name}", result, parameters, member.DeclaringType!, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, member.DeclaringType!);

        if (result is null)
        {
            code.Emit(OpCodes.Ldarg_1);
        }

        if (member is FieldInfo field)
        {
            code.Emit(result is null ? OpCodes.Stfld : OpCodes.Ldfld, field);
        }
        else
        {
            var property = (PropertyInfo)member;
            code.Emit(OpCodes.Callvirt, (result is null ? property.GetSetMethod(nonPublic: true) : property.GetGetMethod(nonPublic: true))!);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate(form);
    }
}

/// <inheritdoc/>
internal sealed class MemberAccess<T>(Func<EngineObject, T> get, Action<EngineObject, T> set) : MemberAccess
{
    public Func<EngineObject, T> Get { get; } = get;

    public Action<EngineObject, T> Set { get; } = set;

    public override TrackKeys? ReadKeys(string text, string part) =>
        ValueParts<T>.Instance is { } form ? form.ReadKeys(text, part) : part.Length == 0 ? StepKeys<T>.Read(text) : null;

    public override Target For(EngineObject owner) =>
        ValueParts<T>.Instance is { } form ? new NumberTarget<T>(owner, this, form) : new StepTarget<T>(owner, this);
}
