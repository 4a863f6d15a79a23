namespace vantrel.tournaments.prizes;

/// <summary>Knows on a tournament's screen how its prizes are taken. Its object is tagged as a service.</summary>
public sealed class TournamentRewardsClaimer : Subscriber
{
    public bool ClaimInProgress => ClaimAnyTournamentRewards.ClaimInProgress;

    /// <summary>Has to be run.</summary>
    public ClaimAnyTournamentRewards ClaimRewards() => new(Data!);
}
