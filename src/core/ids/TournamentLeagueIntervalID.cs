namespace vrk.core.ids;

/// <summary>Names one of the stretches of time in which a league's matches are played.</summary>
public sealed class TournamentLeagueIntervalID : TypedID
{
    public TournamentLeagueIntervalID(string id)
        : base(id)
    {
    }

    public TournamentLeagueIntervalID(Guid id)
        : base(id)
    {
    }

    public static TournamentLeagueIntervalID CreateID(string id) => new(id);
}
