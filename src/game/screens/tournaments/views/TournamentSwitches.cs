using vantrel.leagues;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vantrel.tournaments.run;
using vrk.core.account;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.views;

/// <summary>Shows some objects only if something holds of a tournament. Each kind of these is a subclass.</summary>
public abstract class SetActiveFromTournament<T> : Subscriber<T>
    where T : class
{
    [Authored]
    private SceneObject[] objects = [];

    protected sealed override void modelChanged() => show(isShown(Model!));

    protected abstract bool isShown(T model);

    protected void show(bool isShown) => Array.ForEach(objects, one => one.SetActive(isShown));
}

public sealed class SetActiveFromEditableLimitedDeck : SetActiveFromTournament<TournamentLimitedFormatData>
{
    protected override bool isShown(TournamentLimitedFormatData model) => model.HasEditableLimitedDeck;
}

public sealed class SetActiveFromRandomDeckTournament : SetActiveFromTournament<TournamentLimitedFormatData>
{
    protected override bool isShown(TournamentLimitedFormatData model) => model.HasUneditableLimitedDeck;
}

public sealed class SetActiveFromHaveMaxGames : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.MaxGames != -1;
}

public sealed class SetActiveFromHaveMaxLosses : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.MaxLosses != -1;
}

public sealed class SetActiveFromHaveMaxWins : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.MaxWins != -1;
}

public sealed class SetActiveFromHaveTournamentMatchStructure : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.MatchStructures.Count > 0;
}

public sealed class SetActiveFromHaveTournamentPairingStrategy : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.PairingStrategy != TournamentV2SynchronousPairingStrategies.None;
}

public sealed class SetActiveFromTargetWins : SetActiveFromTournament<TournamentRoundData>
{
    protected override bool isShown(TournamentRoundData model) => model.TargetWins > 0;
}

public sealed class SetActiveFromQualifiedStatus : SetActiveFromTournament<LeaderboardRankData>
{
    protected override bool isShown(LeaderboardRankData model) => model.Qualified == true;
}

public sealed class SetActiveFromTournamentImageData : SetActiveFromTournament<ImageLookup>
{
    protected override bool isShown(ImageLookup model) => !string.IsNullOrEmpty(model.ImageName);
}

public sealed class SetActiveFromHaveTournamentURL : SetActiveFromTournament<TournamentURLData>
{
    protected override bool isShown(TournamentURLData model) => model.URL.Length > 0;
}

public sealed class SetActiveFromHaveTournamentPrizes : SetActiveFromTournament<TournamentPrizeTableData>
{
    protected override bool isShown(TournamentPrizeTableData model) => model.HaveLeaderboardPrizes || model.HaveRunPrizes;
}

public sealed class SetActiveFromHaveTournamentPrizeType : SetActiveFromTournament<TournamentPrizeTableData>
{
    [Authored]
    private PrizeType prizeType;

    /// <summary>Whether there is nothing to choose between if there are no others.</summary>
    [Authored]
    private bool disableIfOnlyPrizeType = true;

    protected override bool isShown(TournamentPrizeTableData model)
    {
        var (own, other) = prizeType == PrizeType.Run ? (model.HaveRunPrizes, model.HaveLeaderboardPrizes) : (model.HaveLeaderboardPrizes, model.HaveRunPrizes);
        return own && (other || !disableIfOnlyPrizeType);
    }
}

/// <summary>About standings that count several runs.</summary>
public sealed class SetActiveFromTournamentActiveAndCountLeaderboardRuns : SetActiveFromTournament<TournamentLeaderboardData>
{
    [Authored]
    private bool enableDuringSynchronousRounds = true;

    [Authored]
    private bool enableDuringSwissRounds = true;

    [Authored]
    private bool enableForUnlimitedLeaderboardRuns = true;

    protected override bool isShown(TournamentLeaderboardData model)
    {
        var (id, pairing) = (model.GetOne<IDComponent<TournamentID>>().ID, model.GetOne<TournamentRoundData>().PairingStrategy);
        return (enableDuringSynchronousRounds || pairing == TournamentV2SynchronousPairingStrategies.None
                || (enableDuringSwissRounds && pairing == TournamentV2SynchronousPairingStrategies.Swiss))
            && model.Runs != 0 && (enableForUnlimitedLeaderboardRuns || model.Runs != -1)
            && VantrelTournamentTimeUtil.EntryHasOpened(id) && VantrelTournamentTimeUtil.IsVisible(id);
    }
}

/// <summary>Shows some objects while the player can play on, and others once that is over. It follows the clock.</summary>
public sealed class SetActiveFromTournamentOpen : Subscriber<IDComponent<TournamentID>>
{
    [Authored]
    private SceneObject[] itemsActiveForOpenOrEntryClosedEvent = [];

    [Authored]
    private SceneObject[] itemsActiveForResolved = [];

    [Authored]
    private bool enableDuringSynchronousRounds = true;

    protected override void update()
    {
        if (Model is null || Model.GetOne<TournamentRoundData>() is not { } round || (!enableDuringSynchronousRounds && round.PairingStrategy != TournamentV2SynchronousPairingStrategies.None))
        {
            return;
        }

        var progress = Model.GetOne<TournamentProgressData>();
        var isDone = round.IsOver(progress.CurrentRoundWins, progress.CurrentRoundLosses)
            || (round.IsSynchronousRound && Model.GetOne<TournamentAvailablePrizesData>().AnyAvailable);
        var hasEnded = VantrelTournamentTimeUtil.HasEnded(Model.ID);
        show(itemsActiveForOpenOrEntryClosedEvent, !isDone && !hasEnded && VantrelTournamentTimeUtil.EntryHasOpened(Model.ID));
        show(itemsActiveForResolved, isDone || (hasEnded && VantrelTournamentTimeUtil.IsVisible(Model.ID)));
    }

    private static void show(SceneObject[] items, bool isShown)
    {
        foreach (var item in items)
        {
            if (item.ActiveSelf != isShown)
            {
                item.SetActive(isShown);
            }
        }
    }
}

/// <summary>Shows one button while prizes wait, and another one otherwise.</summary>
public sealed class SetActiveFromTournamentRewardStatus : VersionedSubscriber<TournamentAvailablePrizesData>
{
    [Authored]
    private SceneObject claimButton = null!;

    [Authored]
    private SceneObject doneButton = null!;

    protected override void dirtyUpdate()
    {
        claimButton.SetActive(Model!.AnyAvailable);
        doneButton.SetActive(!Model.AnyAvailable);
    }
}

/// <summary>Shows some objects while a league has another stretch of time ahead.</summary>
public sealed class SetActiveFromHasNextInterval : Subscriber<TournamentLeagueData>
{
    [Authored]
    private SceneObject[] objects = [];

    private int applied;

    protected override void update()
    {
        if (Model is not null && (Model.CurrentInterval()?.IntervalNumber ?? -1) is var number && number != applied)
        {
            applied = number;
            Array.ForEach(objects, one => one.SetActive(Model.TimeToNextInterval() is not null));
        }
    }
}

/// <summary>Tells whether an account is the player's.</summary>
public sealed class SetActiveFromAccountIDData : Subscriber<IDComponent<AccountID>>
{
    [Authored("onAccountIDMatch")]
    private SceneEvent<bool> onAccountIDMatch { get; } = new();

    protected override void modelChanged() => onAccountIDMatch.Invoke(AccountProvider.Find().Account.AccountID.Equals(Model!.ID));
}

/// <summary>Tells whether the player is in the tournament.</summary>
public sealed class SetActiveFromIsParticipating : VersionedSubscriber<TournamentProgressData>
{
    [Authored]
    private bool invertedCheck;

    [Authored("isParticipatingEvent")]
    private SceneEvent<bool> isParticipatingEvent { get; } = new();

    protected override void dirtyUpdate() => isParticipatingEvent.Invoke(Model!.IsParticipating != invertedCheck);
}

/// <summary>About what opens above a tournament's own screen: it shows unless players meet live there.</summary>
public sealed class SetActiveFromTournamentSceneProvider : Component
{
    [Authored]
    private SceneObject[] objects = [];

    protected override void OnStarted()
    {
        var isShown = Finder.TryFind(out TournamentSceneDataProvider? screen) && screen.Data?.GetOne<TournamentRoundData>().PairingStrategy == TournamentV2SynchronousPairingStrategies.None;
        Array.ForEach(objects, one => one.SetActive(isShown));
    }
}

/// <summary>Shows some objects once the player has a match in a live round.</summary>
public sealed class SetActiveFromHasPlayerSynchronousMatch : VersionedSubscriber<TournamentSynchronousRoundsData>
{
    [Authored]
    private SceneObject[] objects = [];

    protected override void dirtyUpdate() => Array.ForEach(objects, one => one.SetActive(Model!.LastPlayerMatch is not null));
}
