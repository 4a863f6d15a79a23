/*
 * Keeps the panel of a live round up to date by polling. Each frame, update picks up the player's
 * current call, works out the time left and moves the bar; it calls show only when a whole second
 * or a watched version has changed. The field shown holds what was last drawn, and modelChanged
 * clears it so that another model is drawn afresh. Then show chooses between the called, waiting
 * and over panels, with the pick button decided separately.
 */
using System.Globalization;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.entry;
using vantrel.tournaments.limited;
using vrk.core.data;
using vrk.core.draft;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.live;

/// <summary>
/// What comes next for the player in a live round: cards to pick, a match that waits for them, the others who still play, or the end.
/// </summary>
public sealed class NextLiveMatch : Subscriber<TournamentProgressData>
{
    /// <summary>
    /// Of this, waiting and over, show leaves exactly one active.
    /// </summary>
    [Authored]
    private SceneObject called = null!;

    /// <summary>Runs out until the match begins by itself.</summary>
    [Authored]
    private Panel timeLeft = null!;

    [Authored]
    private Text timeWords = null!;

    [Authored]
    private SceneObject waiting = null!;

    [Authored]
    private Text waitingTitle = null!;

    [Authored]
    private Text waitingWords = null!;

    /// <summary>Leads to the table at which the players pick their cards first.</summary>
    [Authored]
    private SceneObject pick = null!;

    [Authored]
    private SceneObject over = null!;

    [Authored]
    private Text overTitle = null!;

    [Authored]
    private Text overWords = null!;

    private SessionProvider session = null!;
    private DraftProvider drafts = null!;
    /// <summary>
    /// The last command started by the button, kept so that a second press does nothing while it
    /// still runs.
    /// </summary>
    private Command? goingToPick;
    private TournamentV2MatchReady? call;
    /// <summary>
    /// Seconds between first seeing the current call and its forced start: the full length of the
    /// bar. It is 0 without a call, which leaves the bar empty.
    /// </summary>
    private double longest;

    /// <summary>When the round does; null if nobody knows.</summary>
    private ZarnTime? beginning;
    /// <summary>
    /// What the panels were last drawn from. Calls also tells update whether the notifications must
    /// be searched again.
    /// </summary>
    private (ulong Version, ulong Calls, int Seconds, ulong Place, ulong Prizes, ulong Drafts) shown;

    /// <summary>A time that runs out before the player's eyes, such as "7:37".</summary>
    public static string Clock(TimeSpan left) => left.ToString(left.TotalHours >= 1 ? "h':'mm':'ss" : "m':'ss", CultureInfo.InvariantCulture);

    public void Event_PickCards()
    {
        if (goingToPick is null or { Completed: true })
        {
            goingToPick = new EnterV2Tournament(Model!.GetOne<IDComponent<TournamentID>>().ID, delayCurrentEntrySet: false);
            CommandUtil.Execute(goingToPick);
        }
    }

    protected override void start() => (session, drafts) = (SessionProvider.Find(), Finder.FindOrThrow<DraftProvider>());

    protected override void modelChanged()
    {
        // Zeros differ from any version or second that isn't zero, so the next update searches the
        // calls again and redraws.
        shown = default;
        var round = Model!.TryGetOne<TournamentSynchronousRoundsData>()?.RoundID;
        beginning = Model.GetOne<TournamentTimeData>().RoundTimes.FirstOrDefault(times => Equals(times.RoundID, round))?.StartTime;
    }

    protected override void update()
    {
        if (Model is null || !session.Initialized)
        {
            return;
        }

        var (rounds, now) = (Model.GetOne<TournamentSynchronousRoundsData>(), session.ServerTimeNow);
        var calls = Model.GetOne<TournamentSynchronousGameNotificationLookup>();

        if (calls.Version != shown.Calls)
        {
            var next = calls.FirstMatchingNotification<TournamentV2MatchReady>();

            // The same call also comes again when anything else about the tournament has changed.
            if (next?.GameID != call?.GameID)
            {
                // Measured only when the match changes. If a call for 60 seconds is repeated after
                // 45, the bar stays at a quarter instead of jumping back to full.
                longest = next is null ? 0 : (next.ForceStartAt - now).TotalSeconds;
            }

            call = next;
        }

        // A call's own deadline goes before the next part of the round, and that before the start
        // of the round. If none is known, the end is now and nothing is left.
        var end = call?.ForceStartAt ?? rounds.NextPart ?? beginning ?? now;
        var left = Math.Max(0, (end - now).TotalSeconds);
        // Rounded up, so 6.2 seconds read as 0:07 and zero appears only when the time has really
        // run out. The bar uses the unrounded value and moves smoothly between the seconds.
        var seconds = (int)Math.Ceiling(left);
        timeLeft.Fill = longest > 0 ? (float)(left / longest) : 0;
        // Whatever show comes to depend on needs a part in this tuple, or the panels keep their
        // old words until another part changes.
        var state = (rounds.Version, calls.Version, seconds,
            Model.GetOne<TournamentRankData>().Version, Model.GetOne<TournamentAvailablePrizesData>().Version, drafts.Version);

        if (state != shown)
        {
            shown = state;
            show(rounds, TimeSpan.FromSeconds(seconds));
        }
    }

    private void show(TournamentSynchronousRoundsData rounds, TimeSpan left)
    {
        var isOver = Model!.GetOne<TournamentRunData>().CurrentRunComplete;
        // Once the time has run out the call no longer counts, and the waiting panel takes over
        // even though the call is still held.
        var isCalled = !isOver && call is not null && left > TimeSpan.Zero;
        called.SetActive(isCalled);
        waiting.SetActive(!isCalled && !isOver);
        over.SetActive(isOver);
        // Independent of isCalled: the button can be there beside a call, whose words then go
        // first below.
        var isPicking = !isOver && Model.EntryID is { } run && DraftForTournament.IsOpen(run);
        pick.SetActive(isPicking);
        var time = Clock(left);

        if (isCalled)
        {
            timeWords.Value = L.LT("tournaments.live.beginsIn", time);
        }
        else if (isOver)
        {
            var (wins, place) = (Model.RoundWins, L.LT("tournaments.live.rank", Model.GetOne<TournamentRankData>().PlayerRank));

            // Where everybody plays to the end, nobody is out.
            (overTitle.Value, overWords.Value) =
                rounds.NumSubRounds == wins ? (L.LT("tournaments.live.champion"), place)
                : rounds is TournamentSwissData ? (place, L.LT("tournaments.live.record", wins, Model.CurrentRoundLosses))
                : (L.LT("tournaments.live.out"), place);
        }
        else if (isPicking)
        {
            (waitingTitle.Value, waitingWords.Value) = (L.LT("synchronousgame.draft.alert.header", Model.GetOne<NameLookup>().Name), "");
        }
        else if (!rounds.HasBegun && left > TimeSpan.Zero)
        {
            (waitingTitle.Value, waitingWords.Value) = (L.LT("tournaments.live.begins", time), L.LT("tournaments.live.meanwhile"));
        }
        else
        {
            // Pairs with a game but no winner yet, without the player's own last match.
            var others = string.Join('\n', rounds.RoundMatches.Values.SelectMany(static round => round)
                .Where(match => match.Winner is null && match.GameID is not null && match != rounds.LastPlayerMatch)
                .Select(static match => L.LT("tournaments.live.pair", nameOf(match.Players[0]), nameOf(match.Players[1]))));
            waitingTitle.Value = L.LT(others.Length > 0 ? "tournaments.live.waiting" : "tournaments.live.soon");
            // With no pair left to name, the time is given instead; at zero the line stays empty
            // rather than counting down from 0:00.
            waitingWords.Value = others.Length > 0 || left == TimeSpan.Zero ? others : L.LT("tournaments.live.in", time);
        }
    }

    private static string nameOf(DataComposition player) => player.GetOne<TournamentMatchPlayerData>().DisplayName;
}
