using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace vrk.core.util;

/// <summary>Makes a typed identifier from a GUID.</summary>
public delegate object CreateTypedID(Guid guid);

/// <summary>Fits values that came from the server to the types that the program's data wants. Usable from every thread.</summary>
public static class TypeConversionUtil
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, object>> enumLookup = new();
    private static readonly ConcurrentDictionary<(Type Source, Type Target), ConstructorInvoker?> conversionCtor = new();
    private static readonly ConcurrentDictionary<Type, CreateTypedID> typedIDConvertors = new();

    /// <summary>Registers how identifiers of the type are made. The first registration for a type stays.</summary>
    public static void AddGuidToTypedIDConversion(Type type, CreateTypedID factory) => typedIDConvertors.TryAdd(type, factory);

    /// <summary>Finds the member with exactly this name. Failing is logged, and gives the enum value -1.</summary>
    public static bool TryEnumConvert(string text, Type enumType, out object result)
    {
        if (enumLookup.GetOrAdd(enumType, membersByName).TryGetValue(text, out var member))
        {
            result = member;
            return true;
        }

        Log.Error($"Unable to convert {text} to {enumType.FullName}, value does not exist.");
        result = Enum.ToObject(enumType, -1);
        return false;
    }

    public static bool TryGuidConvert(Guid guid, Type targetType, [NotNullWhen(true)] out object? result)
    {
        if (typedIDConvertors.TryGetValue(targetType, out var factory))
        {
            result = factory(guid);
            return true;
        }

        return TryConvertTo(guid, targetType, out result);
    }

    /// <summary>
    /// Gives the value itself if the type takes it, the enum member that a text names, or a new object from the type's
    /// constructor for exactly such a value.
    /// </summary>
    public static bool TryConvertTo(object value, Type targetType, [NotNullWhen(true)] out object? result)
    {
        ArgumentNullException.ThrowIfNull(value);

        if (targetType.IsInstanceOfType(value))
        {
            result = value;
            return true;
        }

        if (value is string text && targetType.IsEnum && TryEnumConvert(text, targetType, out result))
        {
            return true;
        }

        result = conversionCtor.GetOrAdd((value.GetType(), targetType), constructorFor)?.Invoke(value);
        return result is not null;
    }

    private static Dictionary<string, object> membersByName(Type enumType) =>
        Enum.GetNames(enumType).ToDictionary(static name => name, name => Enum.Parse(enumType, name));

    private static ConstructorInvoker? constructorFor((Type Source, Type Target) types)
    {
        foreach (var constructor in types.Target.GetConstructors())
        {
            if (constructor.GetParameters() is [var only] && only.ParameterType == types.Source)
            {
                return types.Target.IsAbstract ? null : ConstructorInvoker.Create(constructor);
            }
        }

        return null;
    }
}
