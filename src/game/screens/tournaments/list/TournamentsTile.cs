using vantrel.data;
using vantrel.tournaments.data;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>Has the home screen's way to tournaments tell of the one that matters most to the player, and of their run in it.</summary>
public sealed class TournamentsTile : Component
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text note = null!;

    [Authored]
    private Art art = null!;

    [Authored]
    private Color usual;

    [Authored]
    private Color running;

    private (ulong Version, int Minutes) shown;

    /// <summary>When the round begins for which the player waits; null if there is none.</summary>
    private ZarnTime? beginning;

    private int minutesLeft => beginning is { } time ? Math.Max(0, (int)Math.Ceiling((time - VantrelTournamentTimeUtil.Now).TotalMinutes)) : 0;

    protected override void OnFrame()
    {
        if (VantrelTournamentUtil.ProvidersAreInitialized && SessionProvider.Find().Initialized
            && shown != (VantrelTournamentUtil.ProvidersVersion + L.Version, minutesLeft))
        {
            show();
            shown = (VantrelTournamentUtil.ProvidersVersion + L.Version, minutesLeft);
        }
    }

    private void show()
    {
        var open = VantrelTournamentUtil.ActiveTournaments.Where(VantrelTournamentUtil.CanShowTournament);

        if (open.Min(Comparer<TournamentID>.Create(VantrelTournamentUtil.TournamentSort)) is not { } id
            || TournamentCommands.CreateTournamentPreviewDataComposition(id) is not { } tournament)
        {
            return;
        }

        var (texts, run) = (tournament.GetOne<TournamentDescriptionData>().Main, tournament.GetOne<TournamentProgressData>());
        beginning = run.IsParticipating ? VantrelTournamentTimeUtil.GetRoundToDisplay(VantrelTournamentUtil.FindDefinition(id))?.Start : null;

        // Whoever has just come into the next round has won something all the same.
        var (wins, losses) = run.RoundWins + run.CurrentRoundLosses > 0 ? (run.RoundWins, run.CurrentRoundLosses) : (run.TotalWins, run.TotalLosses);
        var news = minutesLeft > 0 ? L.LT("tournaments.begins", TournamentWords.Span(TimeSpan.FromMinutes(minutesLeft)))
            : run.IsParticipating ? L.LT("tournaments.goOn", TournamentWords.Record(wins, losses))
            : TournamentCommands.CanClaimFinalRewards(tournament) ? L.LT("tournaments.take")
            : null;
        title.Value = texts.Title ?? "";
        (note.Value, note.Tint) = (news ?? texts.ShortDescription ?? "", news is null ? usual : running);
        art.Of = texts.KeyArtID ?? "";
    }
}
