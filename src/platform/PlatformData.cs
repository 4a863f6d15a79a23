using System.Globalization;
using System.Reflection;

namespace vrk.platform;

/// <summary>A record of the account service that tells when it has changed.</summary>
public abstract class PlatformData
{
    public event Action? OnUpdated;

    protected void notify() => OnUpdated?.Invoke();
}

/// <summary>Reads what the account service sends without a fixed form.</summary>
public static class PlatformRecords
{
    /// <summary>Milliseconds since 1970.</summary>
    public static long GetUtcTime() => Engine.Current.Host.Now.ToUnixTimeMilliseconds();

    /// <summary>Fills the members of a record that have a name there; what is missing gets its default.</summary>
    public static void SetFieldsFromDictionary(object instance, IReadOnlyDictionary<string, object?> fieldData)
    {
        foreach (var field in instance.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.GetCustomAttribute<JsonNameAttribute>() is not { Name: var name })
            {
                Log.Warning($"Field {field.Name} does not have a JsonName attribute. Unable to serialize from server.");
                continue;
            }

            field.SetValue(instance, read(field.PropertyType, fieldData.GetValueOrDefault(name)));
        }
    }

    private static object? read(Type type, object? value)
    {
        switch (value)
        {
            case IReadOnlyDictionary<string, object?> fields when type.IsClass:
                var record = Activator.CreateInstance(type)!;
                SetFieldsFromDictionary(record, fields);
                return record;
            case System.Collections.IEnumerable list when type.IsArray:
                var items = list.Cast<object?>().Select(item => read(type.GetElementType()!, item)).ToArray();
                var array = Array.CreateInstance(type.GetElementType()!, items.Length);
                items.CopyTo(array, 0);
                return array;
            case IConvertible number when type.IsPrimitive:
                return Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
            default:
                return value;
        }
    }
}
