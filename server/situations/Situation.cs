using vantrel.server.accounts;

namespace vantrel.server.situations;

/// <summary>
/// A state of an account to begin with, so that nobody has to play up to it first. Each class of this kind is one, and its
/// name in words, like "new-player", chooses it.
/// </summary>
internal abstract class Situation
{
    public static readonly IReadOnlyDictionary<string, Situation> All = Parts.Find<Situation>().ToDictionary(situation => situation.Name);

    public string Name => string.Concat(GetType().Name.Select((letter, i) =>
        char.IsUpper(letter) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(letter) : letter.ToString()));

    public static Situation Named(string name) => All.TryGetValue(name, out var found)
        ? found
        : throw new ArgumentException($"There is no situation \"{name}\", but {string.Join(", ", All.Keys)}.");

    /// <summary>Is given an account that was just made.</summary>
    public abstract void Prepare(Account account);
}
