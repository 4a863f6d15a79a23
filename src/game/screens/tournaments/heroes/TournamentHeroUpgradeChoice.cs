namespace vantrel.tournaments.heroes;

/// <summary>A button for one of the upgrades between which the player chooses.</summary>
public sealed class TournamentHeroUpgradeChoice : Subscriber
{
    public void Event_Choose() => Object.GetComponentInParents<TournamentHeroUpgradePromptBehaviour>()!.Event_SelectUpgrade(Data!);
}
