using vantrel.data;
using vantrel.tournaments.data;
using vantrel.tournaments.live;
using vrk.core.account;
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

    /// <summary>Cups begin and close by the clock.</summary>
    private (ulong Version, int Minute, int MinutesLeft) shown;

    /// <summary>When the round begins for which the player waits; null if there is none.</summary>
    private ZarnTime? beginning;

    private SynchronousMatchReadyNotificationLookup calls = null!;

    private int minutesLeft => beginning is { } time ? Math.Max(0, (int)Math.Ceiling((time - VantrelTournamentTimeUtil.Now).TotalMinutes)) : 0;

    protected override void OnStarted() => calls = new SynchronousMatchReadyNotificationLookup();

    protected override void OnFrame()
    {
        // Whoever is signed out sees the home screen for a moment longer than there is an account.
        if (!VantrelTournamentUtil.ProvidersAreInitialized || !SessionProvider.Find().Initialized || !AccountProvider.Find().Initialized)
        {
            return;
        }

        var (version, minute) = (VantrelTournamentUtil.ProvidersVersion + calls.Version + L.Version, VantrelTournamentTimeUtil.Now.Minute);

        if (shown != (version, minute, minutesLeft))
        {
            show();
            shown = (version, minute, minutesLeft);
        }
    }

    private void show()
    {
        var open = VantrelTournamentUtil.ActiveTournaments.Where(VantrelTournamentUtil.CanShowTournament);
        var call = calls.FirstMatchingNotification<TournamentV2MatchReady>() is { } last && last.ForceStartAt > VantrelTournamentTimeUtil.Now ? last : null;

        if ((call?.TournamentID ?? open.Min(Comparer<TournamentID>.Create(VantrelTournamentUtil.TournamentSort))) is not { } id
            || TournamentCommands.CreateTournamentPreviewDataComposition(id) is not { } tournament)
        {
            return;
        }

        var (texts, run) = (tournament.GetOne<TournamentDescriptionData>().Main, tournament.GetOne<TournamentProgressData>());
        beginning = run.IsParticipating ? VantrelTournamentTimeUtil.GetRoundToDisplay(VantrelTournamentUtil.FindDefinition(id))?.Start : null;

        // Whoever has just come into the next round has won something all the same.
        var (wins, losses) = run.RoundWins + run.CurrentRoundLosses > 0 ? (run.RoundWins, run.CurrentRoundLosses) : (run.TotalWins, run.TotalLosses);
        var news = call is not null ? L.LT("tournaments.call.title")
            : minutesLeft > 0 ? L.LT("tournaments.begins", TournamentWords.Span(TimeSpan.FromMinutes(minutesLeft)))
            : run.IsParticipating ? L.LT("tournaments.goOn", TournamentWords.Record(wins, losses))
            : TournamentCommands.CanClaimFinalRewards(tournament) ? L.LT("tournaments.take")
            : null;
        title.Value = texts.Title ?? "";
        (note.Value, note.Tint) = (news ?? texts.ShortDescription ?? "", news is null ? usual : running);
        art.Of = texts.KeyArtID ?? "";
    }
}
