using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>Says in a few words what a tournament is about, or why the player can't enter it any more.</summary>
public sealed class TournamentSelectTileDescriptionRenderer : Subscriber<TournamentDescriptionData>
{
    private Text text = null!;

    protected override void OnCreated()
    {
        text = this.GetComponentOrThrow<Text>();
        text.Value = "";
    }

    protected override void modelChanged() => text.Value = Model?.TryGetOne<TournamentRunData>() is { CompletedMaxRuns: true }
        && Model.TryGetOne<TournamentAvailablePrizesData>() is not { AnyAvailable: true }
            ? L.LT("tournament.error.max_runs")
            : Model?.Main.ShortDescription ?? "";
}
