using vantrel.tournaments.data;
using vantrel.tournaments.league;
using vantrel.tournaments.live;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui;

namespace vantrel.tournaments.views;

/// <summary>Decides by a tournament whether a button can be pressed. Each kind of these is a subclass.</summary>
public abstract class TournamentValidator<T>(string? tooltip = null) : Subscriber<T>, ISelectableValidatorWithTooltip
    where T : class
{
    public LocalizableText? DisabledTooltip { get; protected set; } = tooltip is null ? null : new LocalizableText(tooltip);

    public bool Validate => Model is not null && isValid(Model);

    public bool enabled => Enabled;

    protected abstract bool isValid(T model);
}

/// <summary>Whether a tournament can be entered now. Whoever reads its rules until it has begun reads there when it is held again.</summary>
public sealed class TournamentAvailableValidator() : TournamentValidator<IDComponent<TournamentID>>
{
    private static readonly LocalizableText closedText = new("tournament.error.not_available");
    private static readonly LocalizableText otherCupText = new("tournament.error.other_cup");

    private BegunText? begunText;

    protected override void modelChanged()
    {
        var cup = Model is null ? null : TournamentsV2Provider.Find().GetTournamentDefinition(Model.ID);
        begunText = cup?.RoundData is [{ IsSynchronous: true, Start: { } start }, ..] ? new(Model!.ID, cup.Name ?? "", start) : null;
    }

    protected override bool isValid(IDComponent<TournamentID> model)
    {
        DisabledTooltip = !VantrelTournamentTimeUtil.EntryHasOpened(model.ID) || VantrelTournamentTimeUtil.EntryHasClosed(model.ID)
            ? begunText is { IsTrue: true } ? begunText : closedText
            : VantrelTournamentUtil.MeetsAnotherCup(model.ID) ? otherCupText
            : null;
        return DisabledTooltip is null;
    }

    /// <summary>Once a cup has begun, only who is in it still knows it.</summary>
    private sealed class BegunText(TournamentID cup, string name, ZarnTime start) : LocalizableText(NextCup.Begun)
    {
        public bool IsTrue => VantrelTournamentTimeUtil.Now >= start;

        public override string DisplayText => NextCup.SayBegun(NextCup.Find(cup, name)?.Start);
    }
}

public sealed class TournamentHaveGamesRemainingValidator() : TournamentValidator<TournamentProgressData>("tournament.error.max_runs")
{
    protected override bool isValid(TournamentProgressData model)
    {
        var (most, played) = (model.GetOne<TournamentRoundData>().MaxGames, Math.Max(0, model.CurrentRoundWins) + Math.Max(0, model.CurrentRoundLosses));
        return !model.GetOne<TournamentRunData>().CompletedMaxRuns && (most < 1 || played < most);
    }
}

/// <summary>Whether the player of a league has a match left in the part that goes on. In the last one nobody is told to wait for more.</summary>
public sealed class LeagueMatchLeftValidator() : TournamentValidator<TournamentLeagueData>
{
    private static readonly LocalizableText moreLaterText = new("tournament.error.no_matches_left");
    private static readonly LocalizableText allPlayedText = new("tournament.error.max_games");

    protected override bool isValid(TournamentLeagueData model)
    {
        DisabledTooltip = model.TimeToNextInterval() is null ? allPlayedText : moreLaterText;
        return !model.IsLeagueTournament || LeagueMatchesLeft.Of(model) > 0 || model.TiebreakersRemaining > 0;
    }
}

/// <summary>Whether a match of a round can begin now.</summary>
public sealed class TournamentRoundEnterGameValidator() : TournamentValidator<TournamentRoundData>
{
    private static readonly LocalizableText notStartedText = new("tournament.play.disabled.notReady");
    private static readonly LocalizableText roundEndedText = new("tournament.play.disabled.ended.round");
    private static readonly LocalizableText eventEndedText = new("tournament.play.disabled.ended");

    private SessionProvider session = null!;
    private ZarnTime firstGameStartTime;
    private ZarnTime lastGameStartTime;
    private int maxRound;

    protected override void start() => session = SessionProvider.Find();

    protected override void modelChanged()
    {
        var times = Model!.GetOne<TournamentTimeData>();
        var round = times.RoundTimes.FirstOrDefault(round => round.RoundNumber == Model.RoundNumber);
        (firstGameStartTime, lastGameStartTime) = round is null
            ? (times.FirstRoundStartTime, times.LastRoundEndTime)
            : (round.StartTime, round.LastGameStartTime);
        maxRound = times.RoundTimes.LastOrDefault()?.RoundNumber ?? 0;
    }

    protected override bool isValid(TournamentRoundData model)
    {
        if (!session.Initialized)
        {
            return false;
        }

        var now = session.ServerTimeNow;
        DisabledTooltip = now < firstGameStartTime
            ? notStartedText
            : now <= lastGameStartTime ? null : model.RoundNumber < maxRound ? roundEndedText : eventEndedText;
        return DisabledTooltip is null;
    }
}

/// <summary>Whether the bracket of a round can be looked at: there is none before it.</summary>
public sealed class TournamentBracketAvailableValidator() : TournamentValidator<TournamentRoundData>("bracket.viewfull.notyet.tooltip")
{
    protected override bool isValid(TournamentRoundData model) =>
        VantrelTournamentTimeUtil.GetRoundToDisplay(TournamentsV2Provider.Find()
            .GetTournamentDefinition(model.GetOne<IDComponent<TournamentID>>().ID))?.RoundNumber >= model.RoundNumber;
}
