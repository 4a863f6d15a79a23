/*
 * Switches scene objects on and off by what the data say of a tournament, a standing or an
 * account. Subclasses of SetActiveFromTournament only answer isShown, and the base applies that to
 * its authored objects when the model changes. The classes on VersionedSubscriber do their work in
 * dirtyUpdate instead, and the one for accounts passes its answer to an event.
 */
using vantrel.leagues;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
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

    /// <summary>
    /// The condition is asked once per object, so isShown should be cheap and have no side effects.
    /// </summary>
    protected sealed override void modelChanged() => Array.ForEach(objects, one => one.SetActive(isShown(Model!)));

    protected abstract bool isShown(T model);
}

public sealed class SetActiveFromHaveMaxLosses : SetActiveFromTournament<TournamentRoundData>
{
    /// <summary>
    /// -1 stands for no limit here. A limit of 0 still shows the objects.
    /// </summary>
    protected override bool isShown(TournamentRoundData model) => model.MaxLosses != -1;
}

public sealed class SetActiveFromQualifiedStatus : SetActiveFromTournament<LeaderboardRankData>
{
    /// <summary>
    /// Qualified has three states, and both false and null hide the objects.
    /// </summary>
    protected override bool isShown(LeaderboardRankData model) => model.Qualified == true;
}

public sealed class SetActiveFromHaveTournamentURL : SetActiveFromTournament<TournamentURLData>
{
    protected override bool isShown(TournamentURLData model) => model.URL.Length > 0;
}

public sealed class SetActiveFromPrizesByRank : SetActiveFromTournament<TournamentPrizeTableData>
{
    protected override bool isShown(TournamentPrizeTableData model) => model.HaveLeaderboardPrizes;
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
        // The two are set from the same value, so just one of the buttons is active at a time.
        claimButton.SetActive(Model!.AnyAvailable);
        doneButton.SetActive(!Model.AnyAvailable);
    }
}

/// <summary>Tells whether an account is the player's.</summary>
public sealed class SetActiveFromAccountIDData : Subscriber<IDComponent<AccountID>>
{
    [Authored("onAccountIDMatch")]
    private SceneEvent<bool> onAccountIDMatch { get; } = new();

    /// <summary>
    /// The event is raised for a mismatch too, with false, so listeners can undo what an earlier
    /// match set.
    /// </summary>
    protected override void modelChanged() => onAccountIDMatch.Invoke(AccountProvider.Find().Account.AccountID.Equals(Model!.ID));
}

/// <summary>Shows some objects once the player has a match in a live round.</summary>
public sealed class SetActiveFromHasPlayerSynchronousMatch : VersionedSubscriber<TournamentSynchronousRoundsData>
{
    [Authored]
    private SceneObject[] objects = [];

    /// <summary>
    /// Works both ways: the objects are hidden again if there is no match.
    /// </summary>
    protected override void dirtyUpdate() => Array.ForEach(objects, one => one.SetActive(Model!.LastPlayerMatch is not null));
}
