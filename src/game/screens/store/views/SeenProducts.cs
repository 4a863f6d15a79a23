using vantrel.preferences;
using vrk.core.archetypes;

namespace vantrel.store.views;

/// <summary>Remembers what the account has seen in the store, so that new things can be told from others.</summary>
public static class SeenProducts
{
    public static bool IsNew(ArchetypeID product) => !read().Contains($"{product}");

    /// <summary>Whether this is the first time.</summary>
    public static bool See(ArchetypeID product)
    {
        var seen = read();

        if (!seen.Add($"{product}"))
        {
            return false;
        }

        Prefs.Instance.SeenProductOwnerships.Set(string.Join('|', seen));
        return true;
    }

    private static HashSet<string> read() => [.. Prefs.Instance.SeenProductOwnerships.Get().Get().Split('|', StringSplitOptions.RemoveEmptyEntries)];
}
