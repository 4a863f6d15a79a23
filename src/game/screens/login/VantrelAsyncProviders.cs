using System.Reflection;
using vrk.core.serverData;

namespace vantrel.login;

/// <summary>
/// What is loaded each time the player has signed in: the services that say so with <see cref="LoadedAtSignInAttribute"/>.
/// </summary>
public static class VantrelAsyncProviders
{
    /// <summary>What the others need.</summary>
    public static LoadAsyncData GetPriorityAsyncData() => new(find(static mark => mark.First));

    public static LoadAsyncData GetAsync() => new(find(static mark => mark is { First: false, IsAside: false }));

    /// <summary>What the player can do without for a while.</summary>
    public static void RequestOthers()
    {
        foreach (var data in find(static mark => mark.IsAside))
        {
            data.Request();
        }
    }

    private static IEnumerable<IAsyncData> find(Func<LoadedAtSignInAttribute, bool> isWanted) => Finder.FindAll<IAsyncData>().Where(
        data => !data.Initialized && data.GetType().GetCustomAttribute<LoadedAtSignInAttribute>() is { } mark && isWanted(mark));
}
