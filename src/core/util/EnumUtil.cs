using System.Collections.Immutable;
using System.Reflection;

namespace vrk.core.util;

/// <summary>Names, numbers and texts of enum members without reflection: each enum's tables are built once.</summary>
public static class EnumUtil
{
    /// <summary>Finds a member by its exact name. Numbers are not accepted.</summary>
    public static bool TryParse<T>(string? s, out T parsed)
        where T : struct, Enum
    {
        parsed = default;
        return !string.IsNullOrEmpty(s) && Cache<T>.Data.TryParse(s, out parsed);
    }

    public static T Parse<T>(string? s)
        where T : struct, Enum =>
        TryParse(s, out T parsed) ? parsed : throw new ArgumentException("Could not parse to enum value: " + s);

    public static T ParseOrDefault<T>(string? s, T defaultValue = default)
        where T : struct, Enum => TryParse(s, out T parsed) ? parsed : defaultValue;

    public static bool TryFromInt<T>(int i, out T result)
        where T : struct, Enum => Cache<T>.Data.FromInt(i, out result);

    /// <summary>The members' names in the order of their values.</summary>
    public static ImmutableArray<string> Names<T>()
        where T : struct, Enum => Cache<T>.Data.Names;

    public static ImmutableArray<T> Values<T>()
        where T : struct, Enum => Cache<T>.Data.Values;

    public static ImmutableArray<int> IntValues<T>()
        where T : struct, Enum => Cache<T>.Data.IntValues;

    public static int IntValue<T>(T value)
        where T : struct, Enum => Cache<T>.Data.IntValue(value);

    public static string GetName<T>(T value)
        where T : struct, Enum => Cache<T>.Data.GetName(value);

    /// <summary>The key under which the member's text for the player is found.</summary>
    public static string GetLocalizationKey<T>(T value)
        where T : struct, Enum => Cache<T>.LocPrefix + GetName(value);

    /// <summary>The member's text for the player.</summary>
    public static string LocalizeValue<T>(T value)
        where T : struct, Enum => L.LT(GetLocalizationKey(value));

    private static class Cache<T>
        where T : struct, Enum
    {
        public static readonly EnumData<T> Data = new();

        public static readonly string LocPrefix = $"enum.{givenName ?? typeof(T).FullName!.Replace('+', '.').Replace('_', '.')}.";

        private static string? givenName => typeof(T).GetCustomAttribute<TextKeyAttribute>()?.Name;
    }
}
