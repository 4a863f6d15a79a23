namespace vrk.engine.content;

/// <summary>How the names of members and enum values are written in files: the first letter may be a small one.</summary>
internal static class Names
{
    public static bool Match(string written, string name) =>
        written.Length == name.Length
        && written.Length > 0
        && char.ToUpperInvariant(written[0]) == char.ToUpperInvariant(name[0])
        && written.AsSpan(1).SequenceEqual(name.AsSpan(1));
}
