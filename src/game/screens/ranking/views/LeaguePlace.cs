using vantrel.leagues;
using vantrel.navigation;

namespace vantrel.ranking.views;

/// <summary>Puts behind the screen the place of the player's league.</summary>
public sealed class LeaguePlace : Subscriber<LeagueStatusData>
{
    /// <summary>From the lowest league to the highest. The first one is also for who has no rank.</summary>
    [Authored]
    private ScreenPlace[] places = [];

    protected override void modelChanged()
    {
        var chosen = Model!.Tier.League is >= League.Bronze and <= League.Master and var league ? league - League.Bronze : 0;

        // The new one first, so that there is always one.
        places[chosen].Enabled = true;

        for (var i = 0; i < places.Length; i++)
        {
            places[i].Enabled = i == chosen;
        }
    }
}
