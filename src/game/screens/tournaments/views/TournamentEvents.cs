using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.tournaments.views;

/// <summary>Tells a screen whether something holds of a tournament, so that it can look accordingly. Each kind of these is a subclass.</summary>
public abstract class EventsForTournament<T> : Subscriber<T>
    where T : class
{
    /// <summary>Gets the answer.</summary>
    [Authored("told")]
    private SceneEvent<bool> told { get; } = new();

    [Authored("holds")]
    private SceneEvent whenHolds { get; } = new();

    [Authored("fails")]
    private SceneEvent whenFails { get; } = new();

    protected sealed override void modelChanged()
    {
        if (holds(Model!) is { } answer)
        {
            told.Invoke(answer);
            (answer ? whenHolds : whenFails).Invoke();
        }
    }

    /// <returns>Null if there is nothing to tell.</returns>
    protected abstract bool? holds(T model);
}

public sealed class EventsForActiveRound : EventsForTournament<ActiveRoundData>
{
    protected override bool? holds(ActiveRoundData model) => model.IsActive;
}

public sealed class EventsForHeroLeague : EventsForTournament<TournamentRoundData>
{
    protected override bool? holds(TournamentRoundData model) => model.RoundFormat == TournamentV2RoundFormats.Hero;
}

public sealed class EventsForIsLeagueTournament : EventsForTournament<TournamentLeagueData>
{
    protected override bool? holds(TournamentLeagueData model) => model.IsLeagueTournament;
}

/// <summary>Tells how players are paired in a round.</summary>
public sealed class EventsForSynchronousType : Subscriber<TournamentRoundData>
{
    [Authored]
    private ObjectForSyncType[] objectsToActivate = [];

    protected override void modelChanged()
    {
        foreach (var one in objectsToActivate.Where(one => one.RoundType == Model!.PairingStrategy))
        {
            one.SyncEvent.Invoke();
        }
    }

    public sealed class ObjectForSyncType
    {
        [Authored]
        public TournamentV2SynchronousPairingStrategies RoundType { get; set; }

        [Authored]
        public SceneEvent SyncEvent { get; } = new();
    }
}
