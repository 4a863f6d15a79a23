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

    private ulong version;

    protected override void OnFrame()
    {
        if (VantrelTournamentUtil.ProvidersAreInitialized && VantrelTournamentUtil.ProvidersVersion + L.Version is var current && current != version)
        {
            version = current;
            show();
        }
    }

    private void show()
    {
        var shown = VantrelTournamentUtil.ActiveTournaments.Where(VantrelTournamentUtil.CanShowTournament);

        if (shown.Min(Comparer<TournamentID>.Create(VantrelTournamentUtil.TournamentSort)) is not { } id
            || VantrelTournamentUtil.GetDescriptionData(id) is not { } description)
        {
            return;
        }

        var run = VantrelTournamentUtil.GetCurrentProgressData(id);
        title.Value = description.Main.Title ?? "";

        // Whoever has just come into the next round has won something all the same.
        var (wins, losses) = run.RoundWins + run.CurrentRoundLosses > 0 ? (run.RoundWins, run.CurrentRoundLosses) : (run.TotalWins, run.TotalLosses);
        note.Value = run.IsParticipating
            ? L.LT("tournaments.goOn", TournamentWords.Record(wins, losses))
            : description.Main.ShortDescription ?? "";
        note.Tint = run.IsParticipating ? running : usual;
        art.Of = description.Main.KeyArtID ?? "";
    }
}
