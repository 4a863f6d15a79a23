using vrk.core.ids;

namespace vantrel.tournaments;

/// <summary>The tournament, run and round to which the screens belong on which the player is.</summary>
public sealed class TournamentContext(TournamentID tournamentID, TournamentEntryID? entryID = null, TournamentRoundID? roundID = null) : DataComponent
{
    /// <summary>Of the context object that the screens share.</summary>
    public const string ContextName = "TournamentContext";

    public TournamentID TournamentID => tournamentID;

    /// <summary>Null before the player has entered.</summary>
    public TournamentEntryID? EntryID => entryID;

    public TournamentRoundID? RoundID => roundID;

    public override string ToString() => $"TournamentContext\n  TournamentID: {TournamentID}\n  EntryID: {EntryID}";
}
