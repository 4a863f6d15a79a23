namespace vantrel.server.matches.happenings;

/// <summary>Something that happened in a match.</summary>
internal abstract record Happening;

/// <summary>
/// Something that holds all that follows until <see cref="Over"/>. None is open while somebody decides: what goes on after that
/// is told again.
/// </summary>
internal abstract record Scope : Happening;

/// <summary>The innermost open scope is over.</summary>
internal sealed record Over : Happening
{
    public static Over Instance { get; } = new();
}
