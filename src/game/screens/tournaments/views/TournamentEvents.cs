using System.Collections;
using vantrel.context;
using vantrel.decks.model;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vantrel.tournaments.standings;
using vrk.core.account;
using vrk.core.data;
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

public sealed class EventsForAdminTriggeredTournamentRound : EventsForTournament<TournamentRoundData>
{
    protected override bool? holds(TournamentRoundData model) => model.AdminTriggeredRound;
}

public sealed class EventsForHeroLeague : EventsForTournament<TournamentRoundData>
{
    protected override bool? holds(TournamentRoundData model) => model.RoundFormat == TournamentV2RoundFormats.Hero;
}

public sealed class EventsForIsLeagueTournament : EventsForTournament<TournamentLeagueData>
{
    protected override bool? holds(TournamentLeagueData model) => model.IsLeagueTournament;
}

public sealed class EventsForMultiRoundTournament : EventsForTournament<TournamentMultiRoundData>
{
    protected override bool? holds(TournamentMultiRoundData model) => model.TotalRounds > 1;
}

public sealed class EventsForLimitedTournaments : EventsForTournament<TournamentLimitedFormatData>
{
    protected override bool? holds(TournamentLimitedFormatData model) => true;
}

/// <summary>Whether a league is about its tiebreakers by now.</summary>
public sealed class EventsForHaveLeagueTiebreakers : EventsForTournament<TournamentProgressData>
{
    protected override bool? holds(TournamentProgressData model) => model.TryGetOne<TournamentLeagueData>() is { IsLeagueTournament: true } league
        ? model.CurrentRoundTiebreakers > 0 || league.TotalCurrentlyAvailableMatches() == model.CurrentRoundWins + model.CurrentRoundLosses
        : null;
}

public sealed class EventsForTournamentHasAlternativeEntryMethod : EventsForTournament<TournamentBuyInData>
{
    [Authored]
    private string alternativeEntryMethod = "";

    protected override bool? holds(TournamentBuyInData model) => model.AlternativeEntryMethods.ContainsKey(alternativeEntryMethod);
}

/// <summary>Whether somebody has taken this way in. Of the usual one nothing is told.</summary>
public sealed class EventsForTournamentPlayerEntryMethod : EventsForTournament<TournamentMatchPlayerData>
{
    [Authored]
    private string entryMethod = "";

    protected override bool? holds(TournamentMatchPlayerData model) =>
        string.IsNullOrEmpty(model.EntryMethod) || entryMethod.Length == 0 ? null : model.EntryMethod == entryMethod;
}

/// <summary>Tells by what decks a tournament is played.</summary>
public sealed class EventsForTournamentDeckFormat : Subscriber
{
    [Authored("standardFormatEvents")]
    private SceneEvent standardFormatEvents { get; } = new();

    [Authored("specialFormatEvents")]
    private SceneEvent specialFormatEvents { get; } = new();

    [Authored("draftFormatEvents")]
    private SceneEvent draftFormatEvents { get; } = new();

    [Authored("sealedFormatEvents")]
    private SceneEvent sealedFormatEvents { get; } = new();

    protected override void dataChanged()
    {
        if (!Object.ActiveInHierarchy)
        {
            return;
        }

        var limited = Data!.GetOne<TournamentLimitedFormatData>();
        var formats = Data.GetOne<TournamentRoundData>().DeckFormats is { Count: > 0 } own ? own : Data.GetOne<TournamentBuyInData>().RequiredDeckFormats;
        (limited.IsLimited
            ? limited.LimitedType == LimitedTournamentTypes.Draft ? draftFormatEvents : sealedFormatEvents
            : formats.All(DeckConstants.Default.DeckFormatID.Equals) ? standardFormatEvents : specialFormatEvents).Invoke();
    }
}

/// <summary>Tells of how many games a match has now: in a live round each part can have its own.</summary>
public sealed class EventsForTournamentMatchStructure : Subscriber<TournamentRoundData>
{
    [Authored]
    private EventsForMatchStructure[] eventsForMatchStructures = [];

    private TournamentSynchronousRoundsData? live;
    private ulong knownVersion;

    protected override void modelChanged()
    {
        live = Model!.TryGetOne<TournamentSynchronousRoundsData>();
        evaluate();
    }

    protected override void update()
    {
        if (live is not null && live.Version != knownVersion)
        {
            evaluate();
        }
    }

    private void evaluate()
    {
        knownVersion = live?.Version ?? 0;
        var (all, part) = (Model!.MatchStructures, live?.GetCurrentSubRound() ?? 0);
        tell(all.Count == 0 ? TournamentV2MatchStructures.SingleGame : all[part > 0 && part <= all.Count ? part - 1 : 0]);
    }

    private void tell(TournamentV2MatchStructures structure) =>
        Array.Find(eventsForMatchStructures, one => one.MatchStructure == structure)?.Events.Invoke();

    public sealed class EventsForMatchStructure
    {
        [Authored]
        public TournamentV2MatchStructures MatchStructure { get; set; }

        [Authored]
        public SceneEvent Events { get; } = new();
    }
}

/// <summary>
/// Of a tournament from whose first round the best go on: tells when nobody can enter any more, and after that round whether the player goes on. Each
/// is told once.
/// </summary>
public sealed class EventsForMultiRoundTournamentQualificationState : Subscriber<TournamentTimeData>
{
    private bool buyInEndedEventsFired;
    private bool roundEndedEventsFired;

    [Authored("eventsForBuyInEnded")]
    private SceneEvent eventsForBuyInEnded { get; } = new();

    [Authored("eventsForDidQualify")]
    private SceneEvent eventsForDidQualify { get; } = new();

    [Authored("eventsForDidNotQualify")]
    private SceneEvent eventsForDidNotQualify { get; } = new();

    protected override void update()
    {
        if (Model is null || roundEndedEventsFired)
        {
            return;
        }

        var now = VantrelTournamentTimeUtil.Now;

        if (Model.RoundTimes.Count > 1 && now > Model.RoundTimes[0].EndTime)
        {
            roundEndedEventsFired = true;
            StartTask(findOut(Model));
        }
        else if (!buyInEndedEventsFired && now > Model.EntryClosingTime)
        {
            buyInEndedEventsFired = true;
            eventsForBuyInEnded.Invoke();
        }
    }

    private IEnumerator findOut(TournamentTimeData model)
    {
        var places = model.GetOne<TournamentMultiRoundData>().RoundDatas.ElementAtOrDefault(1)?.GetOne<TournamentRoundData>().MaxSize;
        var best = new GetTopStandingsForTournamentCommand(model.GetOne<IDComponent<TournamentID>>().ID, places ?? 0, skipTop: 0);
        yield return best;
        var own = AccountProvider.Find().Account.AccountID;
        var isIn = best.TournamentStandings.Any(one => one.Key <= places && own.Equals(one.Value.AccountID));
        (isIn ? eventsForDidQualify : eventsForDidNotQualify).Invoke();
    }
}

/// <summary>Puts a picture of the tournament to which the screen belongs beside it, if there is one.</summary>
public sealed class EventsForTournamentContextHasImage : Component
{
    [Authored("onHasImageData")]
    private SceneEvent onHasImageData { get; } = new();

    protected override void OnStarted()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<ImageLookup>(TournamentContext.ContextName) is { ImageName.Length: > 0 } image)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition((DataComponent)image.Clone());
            onHasImageData.Invoke();
        }
    }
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

/// <summary>Tells whether a live round is over.</summary>
public sealed class EventsForSynchronousSubRoundsComplete : VersionedSubscriber<TournamentSynchronousRoundsData>
{
    [Authored("eventsForSubRoundsComplete")]
    private SceneEvent eventsForSubRoundsComplete { get; } = new();

    [Authored("eventsForSubRoundsIncomplete")]
    private SceneEvent eventsForSubRoundsIncomplete { get; } = new();

    protected override void dirtyUpdate() => (Model!.AllSubRoundsComplete ? eventsForSubRoundsComplete : eventsForSubRoundsIncomplete).Invoke();
}
