using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>
/// The one short fact that matters of a tournament now: that a prize waits, when it opens or ends, or what it costs. It follows the clock.
/// </summary>
public sealed class TournamentChip : Subscriber<TournamentTimeData>
{
    [Authored]
    private Text text = null!;

    [Authored]
    private Icon icon = null!;

    [Authored]
    private Color bright;

    [Authored]
    private Color quiet;

    /// <summary>Whether the price stands elsewhere, so that this tells of the time.</summary>
    [Authored]
    private bool onlyTime;

    /// <summary>Grey once the tournament is over.</summary>
    [Authored]
    private SceneObject? overShade;

    /// <summary>The buttons that lead on from here. There is nowhere to go once the tournament is over.</summary>
    [Authored]
    private SceneObject? ways;

    /// <summary>Shows on a tournament that the player can enter, and never has.</summary>
    [Authored]
    private SceneObject? newSign;

    private SessionProvider session = null!;
    private (string Key, long Minutes) shown;

    protected override void start() => session = SessionProvider.Find();

    protected override void modelChanged() => shown = default;

    protected override void update()
    {
        if (Model is null || !session.Initialized)
        {
            return;
        }

        var now = session.ServerTimeNow;
        var isOwed = Model.GetOne<TournamentAvailablePrizesData>().AnyAvailable;
        var isIn = Model.GetOne<TournamentProgressData>().IsParticipating;
        var next = isOwed ? ("tournaments.prize", default(ZarnTime))
            : now < Model.EntryOpenTime ? ("tournaments.opens", Model.EntryOpenTime)
            : now < Model.FirstRoundStartTime && (onlyTime || isIn) ? ("tournaments.begins", Model.FirstRoundStartTime)
            : now >= (isIn ? Model.LastRoundEndTime : Model.EntryClosingTime) ? ("tournaments.over", default)

            // Whoever has to qualify for the last round can't wait for its end.
            : onlyTime || isIn ? ("tournaments.ends", Model.NextRoundEndTime(now, out _))
            : ("tournaments.price", default(ZarnTime));
        var state = (next.Item1, next.Item2 == default ? 0 : (long)Math.Ceiling((next.Item2 - now).TotalMinutes));

        if (state != shown)
        {
            shown = state;
            show(isIn, now < Model.EntryClosingTime && now >= Model.EntryOpenTime);
        }
    }

    private void show(bool isIn, bool isOpen)
    {
        var (key, minutes) = shown;
        (icon.Symbol, icon.Tint) = key switch
        {
            "tournaments.prize" => ("chest", bright),
            "tournaments.price" => (Model!.GetOne<TournamentBuyInData>().EntryFees.ContainsKey(CurrencyTypes.VantrelBux) ? "coin" : "door", bright),
            _ => ("clock", quiet),
        };
        text.Value = key switch
        {
            "tournaments.price" => describePrice(),
            "tournaments.opens" or "tournaments.begins" or "tournaments.ends" => L.LT(key, TournamentWords.Span(TimeSpan.FromMinutes(minutes))),
            _ => L.LT(key),
        };

        if (overShade.Exists())
        {
            overShade.SetActive(key == "tournaments.over");
        }

        if (ways.Exists())
        {
            ways.SetActive(key != "tournaments.over");
        }

        if (newSign.Exists())
        {
            newSign.SetActive(isOpen && !isIn && Model!.GetOne<TournamentRunData>().RunsStarted == 0 && !isKnown());
        }
    }

    /// <summary>Cups begin again every few minutes, and are the same for players.</summary>
    private bool isKnown()
    {
        var name = VantrelTournamentUtil.GetInternalTournamentName(Model!.GetOne<IDComponent<TournamentID>>().ID);
        return VantrelTournamentUtil.ActiveTournaments.Any(id => VantrelTournamentUtil.FindCurrentEntry(id) is not null
            && VantrelTournamentUtil.GetInternalTournamentName(id) == name);
    }

    private string describePrice()
    {
        var fees = Model!.GetOne<TournamentBuyInData>().EntryFees;
        return fees.TryGetValue(CurrencyTypes.VantrelBux, out var gold) ? L.Amount(gold) : L.LT("tournaments.free");
    }
}
