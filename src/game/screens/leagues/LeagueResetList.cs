using vantrel.context;
using vrk.core.binding.instantiation;

namespace vantrel.leagues;

/// <summary>Shows where the player begins a new season, or nothing while the screen shows a new rank.</summary>
public sealed class LeagueResetList : Component
{
    /// <summary>For one ladder.</summary>
    [Authored]
    private SubscriptionProvider row = null!;

    [Authored]
    private Transform rows = null!;

    /// <summary>Seen only with a new season.</summary>
    [Authored]
    private SceneObject season = null!;

    /// <summary>Seen only with a new rank.</summary>
    [Authored]
    private SceneObject rankUp = null!;

    protected override void OnStarted()
    {
        var context = ContextObjectUtil.GetContextObjectByComponent<GroupedLeagueResetRankContext>(GroupedLeagueResetRankContext.ContextName);
        season.SetActive(context is not null);
        rankUp.SetActive(context is null);

        // As with a first rank: there was none in this season before.
        foreach (var reset in context?.ResetMessage.Resets ?? [])
        {
            InstantiateUtil.Instantiate(row, rows, zeroTransform: false).Data =
                LeagueStatusDataFactory.Get(new LeagueInfo { NewScore = reset.NewScore, JustCompletedPlacement = true }, reset.League);
        }
    }
}
