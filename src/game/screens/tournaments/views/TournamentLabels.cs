/*
 * Turns data about tournaments, rounds, runs and matches into what is seen on screen. Subclasses
 * of TournamentLabel only supply a string through describe, and the base writes it to the text
 * beside it when the model changes. The other classes subscribe by themselves, because they watch
 * a version or the clock, or set icons, authored fields or a list. Apart from the minute that
 * LeagueTournamentTimeInfo remembers, what they show is worked out afresh from the model.
 */
using System.Globalization;
using vantrel.data;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.lists;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.tournaments.views;

/// <summary>Says something about a tournament on the text beside it. Each kind of these is a subclass.</summary>
public abstract class TournamentLabel<T> : Subscriber<T>
    where T : class
{
    /// <summary>
    /// Sealed, so that a subclass can't skip the write. The text component has to be on the same
    /// object, or this throws.
    /// </summary>
    protected sealed override void modelChanged() => this.GetComponentOrThrow<Text>().Value = describe(Model!);

    protected abstract string describe(T model);

    protected static string number(int value) => value.ToString(CultureInfo.CurrentCulture);
}

/// <summary>Says how a run stands.</summary>
public sealed class TournamentProgressRenderer : TournamentLabel<TournamentProgressData>
{
    [Authored]
    private TournamentProgressElement progressElement;

    /// <summary>
    /// A new member needs an arm in describe, which throws for those it doesn't know.
    /// </summary>
    public enum TournamentProgressElement
    {
        Wins,
        Losses,
        GamesRemaining,
        Tiebreakers,
        Record,
        TiebreakersRemaining,
        TargetWins,
    }

    protected override string describe(TournamentProgressData model)
    {
        var round = model.GetOne<TournamentRoundData>();
        // League data that says it isn't a league tournament is treated like none, so the checks
        // below need only test for null.
        var league = model.TryGetOne<TournamentLeagueData>() is { IsLeagueTournament: true } found ? found : null;
        var (wins, losses) = (model.CurrentRoundWins, model.CurrentRoundLosses);
        // With 3 wins and 1 loss, a MaxWins of 12 gives "3/12", and one of 0 or less gives just
        // "3". GamesRemaining takes both from the total: 9 games leave 5. In a league the total is
        // the matches available so far, and otherwise a negative MaxGames is shown unchanged.
        // Tiebreakers are blank outside leagues, and so is TargetWins when the round sets no
        // target.
        return progressElement switch
        {
            TournamentProgressElement.Wins => round.MaxWins > 0 ? $"{number(wins)}/{number(round.MaxWins)}" : number(wins),
            TournamentProgressElement.Losses => round.MaxLosses > 0 ? $"{number(losses)}/{number(round.MaxLosses)}" : number(losses),
            TournamentProgressElement.GamesRemaining =>
                number(league is not null ? league.TotalCurrentlyAvailableMatches() - wins - losses : round.MaxGames < 0 ? round.MaxGames : round.MaxGames - wins - losses),
            TournamentProgressElement.Tiebreakers => league is null ? "" : number(model.CurrentRoundTiebreakers),
            TournamentProgressElement.Record => $"{number(wins)}-{number(losses)}",
            TournamentProgressElement.TiebreakersRemaining => league is null ? "" : number(league.TiebreakersRemaining),
            TournamentProgressElement.TargetWins => round.TargetWins > 0 ? $"{number(wins)}/{number(round.TargetWins)}" : "",
            _ => throw new ArgumentOutOfRangeException(nameof(model), $"Nobody can say {progressElement}."),
        };
    }
}

/// <summary>Says a rule of a round.</summary>
public sealed class TournamentRunInfoLabel : TournamentLabel<TournamentRoundData>
{
    /// <summary>
    /// With None the text is set to blank, not left as it was.
    /// </summary>
    [Authored]
    private RunInfoType infoType = RunInfoType.None;

    public enum RunInfoType
    {
        MaxWins,
        MaxLosses,
        MaxGames,
        DeckSwitching,
        None,
        MaxLeaderboardRuns,
    }

    /// <summary>
    /// Only MaxGames turns -1 into a blank, while MaxWins and MaxLosses are written as they are.
    /// MaxLeaderboardRuns stays blank if there is no leaderboard data or its count is 0 or less.
    /// </summary>
    protected override string describe(TournamentRoundData model) => infoType switch
    {
        RunInfoType.MaxWins => number(model.MaxWins),
        RunInfoType.MaxLosses => number(model.MaxLosses),
        RunInfoType.MaxGames => model.MaxGames == -1 ? "" : number(model.MaxGames),
        RunInfoType.DeckSwitching => L.LT(model.AllowDeckSwitching ? "event.deckswitching.allowed.label" : "event.deckswitching.notallowed.label"),
        RunInfoType.MaxLeaderboardRuns => model.TryGetOne<TournamentLeaderboardData>() is { Runs: > 0 } standings ? number(standings.Runs) : "",
        _ => "",
    };
}

public sealed class TournamentRoundFormatRenderer : TournamentLabel<TournamentRoundData>
{
    /// <summary>
    /// The key ends in the format's own name, so renaming or adding a format calls for a text under
    /// the matching key.
    /// </summary>
    protected override string describe(TournamentRoundData model) => L.LT($"tournament.roundFormat.{model.RoundFormat}");
}

public sealed class TournamentMatchStructureRenderer : TournamentLabel<TournamentRoundData>
{
    /// <summary>
    /// Only the first structure is named, even if the round has several. An empty list counts as
    /// SingleGame.
    /// </summary>
    protected override string describe(TournamentRoundData model) =>
        L.LT($"tournament.matchStructure.{(model.MatchStructures is [var first, ..] ? first : TournamentV2MatchStructures.SingleGame)}");
}

public sealed class TournamentPairingStrategyRenderer : TournamentLabel<TournamentRoundData>
{
    /// <summary>
    /// Here too the name of the value is part of the key.
    /// </summary>
    protected override string describe(TournamentRoundData model) => L.LT($"tournament.pairingStrategy.{model.PairingStrategy}");
}

public sealed class TournamentRoundTabLabelRenderer : TournamentLabel<TournamentRoundData>
{
    /// <summary>
    /// Round numbers count from 0, so round 0 is labelled 1.
    /// </summary>
    protected override string describe(TournamentRoundData model) => L.LT("tournament.rules.tab.label", model.RoundNumber + 1);
}

public sealed class TournamentPlayerScoreRenderer : TournamentLabel<TournamentMatchPlayerData>
{
    /// <summary>
    /// Written without decimals. A missing score gives a blank, while a score of 0 gives "0".
    /// </summary>
    protected override string describe(TournamentMatchPlayerData model) => model.Score?.ToString("0", CultureInfo.CurrentCulture) ?? "";
}

/// <summary>Says how many runs the standings count, of how many.</summary>
public sealed class TournamentLeaderboardRunCountRenderer : TournamentLabel<TournamentLeaderboardData>
{
    protected override string describe(TournamentLeaderboardData model)
    {
        var started = model.GetOne<TournamentRunData>().RunsStarted;
        // If 5 runs count, 3 started give "3 / 5" and 7 started give "5 / 5", since the first
        // number is capped. With a count below 1 there is no limit to show, and the number started
        // stands alone.
        return model.Runs < 1 ? number(started) : $"{number(Math.Min(started, model.Runs))} / {number(model.Runs)}";
    }
}

/// <summary>Says wins and losses of somebody in the standings.</summary>
public sealed class TournamentLeaderboardRecordRenderer : TournamentLabel<TournamentMatchPlayerData>
{
    /// <summary>
    /// Blank only if both are missing. If one is, it counts as 0, so 2 wins and no losses on record
    /// give "2/0".
    /// </summary>
    protected override string describe(TournamentMatchPlayerData model) =>
        model is { Wins: null, Losses: null } ? "" : $"{number(model.Wins ?? 0)}/{number(model.Losses ?? 0)}";
}

public sealed class TournamentRankRenderer : VersionedSubscriber<TournamentRankData>
{
    /// <summary>
    /// The rank is already text and may be something other than a number, so it is shown unchanged.
    /// Null and empty both give the text for having no rank.
    /// </summary>
    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Value = string.IsNullOrEmpty(Model!.PlayerRank) ? L.LT("leaderboards.ranked.empty") : Model.PlayerRank;
}

/// <summary>Says how long it is until a league's next stretch of time.</summary>
public sealed class LeagueTournamentTimeInfo : Subscriber<TournamentLeagueData>
{
    [Authored]
    private Text timeRemaining = null!;

    /// <summary>
    /// Starts at -1 and not null, so that a first answer of null also differs from it and gets
    /// written.
    /// </summary>
    private long? shown = -1;

    protected override void update()
    {
        // The cast drops the fraction: 90.7 minutes become 90. The text is therefore rewritten
        // when the whole minute changes, not in each frame. Null, for no next interval, is
        // compared and passed on in the same way.
        if (Model is not null && (long?)Model.TimeToNextInterval()?.TotalMinutes is var minutes && minutes != shown)
        {
            shown = minutes;
            timeRemaining.Value = VantrelTournamentUtil.GetTimeDisplayFromTimeSpan(minutes is { } left ? TimeSpan.FromMinutes(left) : null);
        }
    }
}

/// <summary>Says whether the deck stays as it is, and if so, how many the player brings.</summary>
public sealed class TournamentDeckSwitchingIconRenderer : Subscriber<TournamentRoundData>
{
    [Authored]
    private SceneObject deckSwitchingAllowedIcon = null!;

    [Authored]
    private SceneObject deckSwitchingNotAllowedIcon = null!;

    [Authored]
    private Text maxDecksCount = null!;

    [Authored]
    private StringTooltipSource tooltipSource = null!;

    protected override void modelChanged()
    {
        deckSwitchingAllowedIcon.SetActive(Model!.AllowDeckSwitching);
        deckSwitchingNotAllowedIcon.SetActive(!Model.AllowDeckSwitching);
        maxDecksCount.SetActive(!Model.AllowDeckSwitching);
        // The round's own deck formats decide the count, and only if it lists none is the buy-in
        // looked up. With 3 formats in the round it says "3". The number is set even while its
        // text is hidden.
        maxDecksCount.Value = (Model.DeckFormats.Count > 0 ? Model.DeckFormats.Count : Model.GetOne<TournamentBuyInData>().RequiredDeckFormats.Count).ToString(CultureInfo.CurrentCulture);
        tooltipSource.TooltipString = Model.AllowDeckSwitching ? "tournament.rules.deckswitching.allowed.tooltip" : "tournament.rules.deckswitching.notallowed.tooltip";
    }
}

/// <summary>Shows by a sign what came of a match. It stays as it is while nobody has won.</summary>
public sealed class SetMatchWinLossSprite : Subscriber<MatchWinLossData>
{
    [Authored]
    private string winPip = "check";

    [Authored]
    private string lossPip = "cross";

    [Authored]
    private string byeWinPip = "check";

    [Authored]
    private string byeLossPip = "cross";

    protected override void modelChanged()
    {
        if (Model!.Won is { } hasWon)
        {
            // The four arms cover each pairing of result and bye, so no default is needed. Byes
            // have signs of their own, which by default look the same as the others.
            this.GetComponentOrThrow<Icon>().Symbol = (hasWon, Model.IsByeMatch) switch
            {
                (true, true) => byeWinPip,
                (true, false) => winPip,
                (false, true) => byeLossPip,
                (false, false) => lossPip,
            };
        }
    }
}

/// <summary>Says one thing of tournaments from which the best go on, and another of all others.</summary>
public sealed class SetLabelFromQualifyingTournament : Subscriber<IDComponent<TournamentID>>
{
    [Authored]
    private Text label = null!;

    [Authored]
    private string qualifiersLocKey = "";

    [Authored]
    private string defaultLocKey = "";

    protected override void modelChanged() => label.Value = L.LT(
        TournamentsV2Provider.Find().GetTournamentDefinition(Model!.ID)?.TournamentType == TournamentV2TournamentTypes.Qualifier ? qualifiersLocKey : defaultLocKey);
}

/// <summary>Gives the list beside it the rounds of a tournament, and selects the one that is played.</summary>
public sealed class TournamentRoundInfoCardProvider : VersionedSubscriber<TournamentMultiRoundData>
{
    protected override void dirtyUpdate()
    {
        // The list gets its rounds before one of them is selected, so the selection is among the
        // items it holds.
        this.GetComponentOrThrow<ItemList>().SetData(Model!.RoundDatas);

        // If several rounds are active, the last one is selected. If none is, the earlier
        // selection stays.
        if (Model.RoundDatas.LastOrDefault(static round => round.GetOne<ActiveRoundData>().IsActive) is { } active)
        {
            Model.GetOne<SelectedData>().Selected = active;
        }
    }
}
