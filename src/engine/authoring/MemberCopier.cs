/*
 * Builds, for one authored type, a method that copies its members in order from the first argument
 * to the second. For each member the emitted code pushes the target, pushes the source's value,
 * passes it through ValueCopy where sharing it won't do, and stores the result.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace vrk.engine.authoring;

/// <summary>
/// Copies the authored members of one class. The code is generated on first use: copying templates is the game's most
/// frequent costly operation, and reflection would take most of its time.
/// </summary>
internal delegate void MemberCopier(object from, object to);

internal static class MemberCopierFactory
{
    private static readonly MethodInfo copyValue = typeof(ValueCopy).GetMethod(nameof(ValueCopy.Copy))!;
    private static readonly MethodInfo copyEvent = typeof(ValueCopy).GetMethod(nameof(ValueCopy.CopyEvent))!;

    public static MemberCopier Make(AuthoredType type)
    {
        // Owning the method by the type and skipping visibility lets the code reach private
        // members and the backing fields of read-only properties.
        var method = new DynamicMethod("copy " + type.Type.Name, null, [typeof(object), typeof(object)], type.Type, skipVisibility: true);
        var code = method.GetILGenerator();

        foreach (var member in type.Members)
        {
            // The target goes on the stack first because a store expects the object beneath the
            // value.
            load(code, OpCodes.Ldarg_1, type.Type);
            load(code, OpCodes.Ldarg_0, type.Type);
            read(code, member.Member);

            if (typeof(SceneEventBase).IsAssignableFrom(member.Type))
            {
                // CopyEvent takes the target's present event as its second argument, so listeners
                // added by the constructor survive.
                load(code, OpCodes.Ldarg_1, type.Type);
                read(code, member.Member);
                code.Emit(OpCodes.Call, copyEvent.MakeGenericMethod(member.Type));
            }
            else if (!ValueCopy.IsPlain(member.Type))
            {
                code.Emit(OpCodes.Call, copyValue.MakeGenericMethod(member.Type));
            }

            write(code, member.Member);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<MemberCopier>();
    }

    private static void load(ILGenerator code, OpCode argument, Type type)
    {
        code.Emit(argument);
        // Unbox yields a pointer into the box, so a store changes the boxed struct itself and not
        // a copy of it.
        code.Emit(type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, type);
    }

    private static void read(ILGenerator code, MemberInfo member)
    {
        if (member is FieldInfo field)
        {
            code.Emit(OpCodes.Ldfld, field);
        }
        else
        {
            code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).GetGetMethod(nonPublic: true)!);
        }
    }

    private static void write(ILGenerator code, MemberInfo member)
    {
        if (member is FieldInfo field)
        {
            code.Emit(OpCodes.Stfld, field);
        }
        else
        {
            code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).GetSetMethod(nonPublic: true)!);
        }
    }
}
