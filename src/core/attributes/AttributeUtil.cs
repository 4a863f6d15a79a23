using System.Collections;

namespace vrk.core.attributes;

/// <summary>Writes attributes down for people.</summary>
public static class AttributeUtil
{
    /// <summary>The attribute's key and its three values, for logs.</summary>
    public static string GetHumanReadableName(BaseAttribute modifier) =>
        $"""
        {modifier.Name}
          Value: {textOf(modifier.ObjectValue)}
          OriginalValue: {textOf(modifier.ObjectOriginalValue)}
          ModValue: {textOf(modifier.ObjectModValue)}
        """;

    private static string? textOf(object? value) =>
        value is IEnumerable items and not string ? string.Join(", ", items.Cast<object>()) : value?.ToString();
}
