/*
 * Wraps a round's GUID as a type apart from TournamentID, though equality compares only the GUIDs.
 */
namespace vrk.core.ids;

/// <summary>Names a round of a tournament.</summary>
public sealed class TournamentRoundID : TypedID
{
    public TournamentRoundID(string id)
        : base(id)
    {
    }

    public TournamentRoundID(Guid id)
        : base(id)
    {
    }

    public static TournamentRoundID CreateID(string id) => new(id);
}
