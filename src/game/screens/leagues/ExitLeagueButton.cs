using vantrel.context;

namespace vantrel.leagues;

/// <summary>The player has seen their new rank, or the new season.</summary>
public sealed class ExitLeagueButton : Component
{
    public void Clicked()
    {
        foreach (var name in (ReadOnlySpan<string>)[LeagueRankUpContext.ContextName, GroupedLeagueResetRankContext.ContextName])
        {
            if (ContextObjectUtil.GetContextObjectByComponent<PlayerAcknowledgementState>(name) is { } state)
            {
                state.Acknowledged = true;
            }
        }
    }
}
