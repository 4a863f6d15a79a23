using System.Reflection;
using vrk.core.serverData;

namespace vantrel.login;

/// <summary>
/// What is loaded each time the player has signed in: the services that say so with <see cref="LoadedAtSignInAttribute"/>.
/// </summary>
public static class VantrelAsyncProviders
{
    /// <summary>What the others need.</summary>
    public static LoadAsyncData GetPriorityAsyncData() => load(first: true);

    public static LoadAsyncData GetAsync() => load(first: false);

    private static LoadAsyncData load(bool first) => new(Finder.FindAll<IAsyncData>().Where(
        data => !data.Initialized && data.GetType().GetCustomAttribute<LoadedAtSignInAttribute>() is { } mark && mark.First == first));
}
