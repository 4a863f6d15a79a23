using System.Globalization;

namespace vantrel.data;

/// <summary>
/// Texts that lists of cards ask for again and again, looked up once in each scene. A change of the language shows in the next
/// scene.
/// </summary>
public static class SceneLocalizationCache
{
    private static readonly PerGame<Cache> cache = new(static () => new Cache());

    public static string GetValue(string key) => cache.Value.Get(key);

    /// <summary>The text with the arguments in the places of {0}, {1} and so on.</summary>
    public static string GetValue(string key, params object?[]? args) =>
        args is null or [] ? GetValue(key) : string.Format(CultureInfo.CurrentCulture, GetValue(key), args);

    public static void ClearCache() => cache.Value.Clear();

    private sealed class Cache
    {
        private readonly Dictionary<string, string> texts = [];

        public Cache() => Engine.Current.Scenes.Loaded += (_, _) => Clear();

        public string Get(string key)
        {
            if (!texts.TryGetValue(key, out var text))
            {
                texts.Add(key, text = L.LT(key));
            }

            return text;
        }

        public void Clear() => texts.Clear();
    }
}
