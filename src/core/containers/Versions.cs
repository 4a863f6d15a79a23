using System.Runtime.CompilerServices;

namespace vrk.core.containers;

/// <summary>
/// Numbers to add to versions. Versions only rise, so a sum of them tells of each change as long as all their models stay the same. What can
/// be replaced or missing, or is only true or false, can fall by as much as others rise. Here each such thing has numbers far from all others.
/// </summary>
public static class Versions
{
    /// <summary>More than anything changes while the game runs.</summary>
    private const int distance = 32;

    /// <param name="model">Null or destroyed for none.</param>
    public static ulong Of<T>(T? model)
        where T : class, IVersionedModel =>
        model.Exists() ? ((ulong)RuntimeHelpers.GetHashCode(model) << distance) + model.Version : 0;

    /// <param name="fact">What is true or false.</param>
    /// <param name="name">Tells it from the other facts of a sum, of which one can become true as another becomes false.</param>
    public static ulong Of(bool fact, [CallerArgumentExpression(nameof(fact))] string name = "") =>
        fact ? (ulong)RuntimeHelpers.GetHashCode(name) << distance : 0;
}
