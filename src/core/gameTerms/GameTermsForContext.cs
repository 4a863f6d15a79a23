using System.Collections;

namespace vrk.core.gameTerms;

/// <summary>The terms of one kind, in the server's order. Letter case makes no difference.</summary>
public sealed class GameTermsForContext(MutableGameTermsForContext source) : IVersionedModel, IEnumerable<string>, IComparer<string?>
{
    public ulong Version => source.Version;

    public bool Contains(string? term) => source.Contains(term);

    /// <inheritdoc cref="MutableGameTermsForContext.Compare"/>
    public int Compare(string? x, string? y) => source.Compare(x, y);

    public VersionedList<string>.Enumerator GetEnumerator() => source.GetEnumerator();

    IEnumerator<string> IEnumerable<string>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
