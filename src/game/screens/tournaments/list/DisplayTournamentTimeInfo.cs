/*
 * Picks the next deadline that this label is set to tell, and writes its caption and the time
 * left. On each update find tests the deadlines in a fixed order and returns the first that
 * applies, and the texts are rewritten only if its key or the whole minutes differ from what is
 * shown. GetNextExpirationTimeAndKey gives the same answer to others, but find needs the model and
 * the session, so it can be called only once both are there.
 */
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>Says what comes next in a tournament, and how long that takes.</summary>
public sealed class DisplayTournamentTimeInfo : Subscriber<TournamentTimeData>
{
    private const string TIME_PREVIEW = "event.timer.previews_in";
    private const string TIME_START = "event.timer.starts_in";
    private const string TIME_ENTRY_CLOSE = "event.timer.entry_closes_in";
    private const string TIME_DISAPPEAR = "event.timer.disappears_in";
    private const string TIME_ROUND_START = "event.timer.round_starts_in";
    private const string TIME_END = "event.timer.ends_in";
    private const string TIME_ROUND_END = "event.timer.round_ends_in";
    private const string TIME_SUBROUND_START = "event.timer.subround_starts_in";
    private const string TIME_ROUND_LAST_GAME_START = "event.timer.last_game_starts_in";

    [Authored]
    private Text timeState = null!;

    /// <summary>Null if the time stands behind the words.</summary>
    [Authored]
    private Text? timeRemaining;

    /// <summary>Whether the time is said in its two largest units.</summary>
    [Authored]
    private bool inWords;

    /// <summary>
    /// Minus one has all bits set, so every deadline counts unless the scene narrows it down.
    /// </summary>
    [Authored]
    private RelevantDeadline relevantDeadlines = (RelevantDeadline)(-1);

    private SessionProvider session = null!;
    /// <summary>
    /// The empty key equals nothing that find returns, which is null or one of the constants. So
    /// the first update, and the first after a new model, writes the texts in any case.
    /// </summary>
    private (string? Key, long Minutes) shown = ("", 0);

    [Flags]
    public enum RelevantDeadline
    {
        Preview = 1,
        EntryOpen = 2,
        EntryClose = 4,
        Disappear = 8,
        RoundStart = 16,
        RoundEnd = 32,
        SubRoundStart = 64,
        RoundLastGameStart = 128,
    }

    /// <param name="time">Null if nothing comes any more.</param>
    /// <returns>What comes then, in words.</returns>
    public string GetNextExpirationTimeAndKey(out ZarnTime? time) => find(out time) is { } key ? L.LT(key) : "";

    protected override void start() => session = SessionProvider.Find();

    protected override void modelChanged() => shown = ("", 0);

    protected override void update()
    {
        if (Model is null || !session.Initialized)
        {
            return;
        }

        // Rounded up, so 61 seconds count as 2 minutes and 60 seconds as 1. Zero appears only when
        // the moment has come or nothing is due. Whole minutes also keep the texts from being
        // written on each frame.
        var next = (find(out var time), time is { } end ? (long)Math.Ceiling((end - session.ServerTimeNow).TotalMinutes) : 0);

        if (next == shown)
        {
            return;
        }

        shown = next;
        var span = time is null
            ? ""
            : inWords ? TournamentWords.Span(TimeSpan.FromMinutes(shown.Minutes)) : VantrelTournamentUtil.GetTimeDisplayFromZarnTime(time);
        var words = shown.Key is null ? "" : L.LT(shown.Key);
        timeState.Value = timeRemaining.Exists() ? words : $"{words} {span}";

        if (timeRemaining.Exists())
        {
            timeRemaining.Value = span;
        }
    }

    private bool has(RelevantDeadline deadline) => (relevantDeadlines & deadline) != 0;

    /// <summary>
    /// The order of the tests decides: a deadline further down is told only if those above are
    /// switched off or don't apply.
    /// </summary>
    private string? find(out ZarnTime? time)
    {
        var (times, now) = (Model!, session.ServerTimeNow);
        var (closing, end) = (times.EntryClosingTime, times.LastRoundEndTime);

        if (has(RelevantDeadline.Preview) && now < times.PreviewTime)
        {
            return tell(times.PreviewTime, TIME_PREVIEW, out time);
        }

        if (has(RelevantDeadline.EntryOpen) && now < times.EntryOpenTime)
        {
            return tell(times.EntryOpenTime, TIME_START, out time);
        }

        if (now < end)
        {
            var start = times.NextRoundStartTime(now);
            var lastGame = times.NextRoundLastGameStartTime(now, out var isLastGameOpen);
            var roundEnd = times.NextRoundEndTime(now, out var isEndOpen);
            var subRound = times.NextSubRoundStartTime(now, out var isSubRoundOpen);

            // Entry goes first only if it closes before the round ends. With closing at 18:00 and
            // the round's end at 20:00, 17:00 tells the closing; with closing at 21:00, the
            // round's own deadlines are tested instead.
            if (has(RelevantDeadline.EntryClose) && closing < roundEnd && now < closing)
            {
                return tell(closing, TIME_ENTRY_CLOSE, out time);
            }

            if (has(RelevantDeadline.SubRoundStart) && subRound < start && now < subRound && !isSubRoundOpen)
            {
                return tell(subRound, TIME_SUBROUND_START, out time);
            }

            if (has(RelevantDeadline.RoundLastGameStart) && lastGame < roundEnd && now < lastGame && !isLastGameOpen)
            {
                return tell(lastGame, TIME_ROUND_LAST_GAME_START, out time);
            }

            // The end is told only if a gap follows. If one round ends at 20:00 and the next
            // starts at 20:00, this is skipped and the start is told below.
            if (has(RelevantDeadline.RoundEnd) && roundEnd < start && now < roundEnd && !isEndOpen)
            {
                return tell(roundEnd, roundEnd == end ? TIME_END : TIME_ROUND_END, out time);
            }

            // The start of the first round is worded as the start of the tournament.
            if (has(RelevantDeadline.RoundStart) && now < start)
            {
                return tell(start, start == times.FirstRoundStartTime ? TIME_START : TIME_ROUND_START, out time);
            }
        }
        else if (has(RelevantDeadline.EntryClose) && now < closing)
        {
            // After the last round there is no round's end to compare with, so closing only has to
            // lie ahead.
            return tell(closing, TIME_ENTRY_CLOSE, out time);
        }

        // Also reached while rounds are still running, if none of the deadlines above applied.
        if (has(RelevantDeadline.Disappear) && now < times.DisappearTime)
        {
            return tell(times.DisappearTime, TIME_DISAPPEAR, out time);
        }

        time = null;
        return null;
    }

    private static string tell(ZarnTime moment, string key, out ZarnTime? time)
    {
        time = moment;
        return key;
    }
}
