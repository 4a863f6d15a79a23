using vantrel.leagues.messages;
using vantrel.rewards;

namespace vantrel.leagues;

/// <summary>A season that ends while the player is there is shown to them as soon as they are home, and what it has brought.</summary>
public sealed class NewSeason : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session) => session.AddListener<GroupedLeagueSeasonReset>(show);

    private static void show() => CommandUtil.Execute(new ReturnToRewards());
}
