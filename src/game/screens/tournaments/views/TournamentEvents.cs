using vantrel.decks.model;
using vantrel.tournaments.data;
using vantrel.tournaments.records;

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
