namespace vantrel.localization;

/// <summary>Texts that lists of cards ask for again and again. They are in memory already, so nothing is kept here.</summary>
public static class SceneLocalizationCache
{
    public static string GetValue(string key) => L.LT(key);

    /// <summary>The text with the arguments in the places of {0}, {1} and so on.</summary>
    public static string GetValue(string key, params object?[]? args) => L.LT(key, args);

    public static void ClearCache()
    {
    }
}
