/*
 * Wraps a tournament's GUID, so that a method asking for one refuses a round's identifier.
 */
namespace vrk.core.ids;

/// <summary>Names a tournament.</summary>
public sealed class TournamentID : TypedID
{
    public TournamentID(string id)
        : base(id)
    {
    }

    public TournamentID(Guid id)
        : base(id)
    {
    }

    public static TournamentID CreateID(string id) => new(id);
}
