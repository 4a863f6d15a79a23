using System.Globalization;
using vantrel.tournaments.records;
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.views;

/// <summary>Says one thing of tournaments from which the best go on, and another of all others.</summary>
public sealed class SetLabelFromQualifyingTournament : Subscriber<IDComponent<TournamentID>>
{
    [Authored]
    private Text label = null!;

    [Authored]
    private string qualifiersLocKey = "";

    [Authored]
    private string defaultLocKey = "";

    protected override void modelChanged()
    {
        var type = TournamentsV2Provider.Find().GetTournamentDefinition(Model!.ID)?.TournamentType;
        label.Value = L.LT(type == TournamentV2TournamentTypes.Qualifier ? qualifiersLocKey : defaultLocKey);
    }
}
