using vantrel.match.state;

namespace vantrel.match.sidedecking;

/// <summary>Gives the views below it what the players do between two games.</summary>
public sealed class SidedeckDataProvider : Component
{
    protected override void OnStarted() =>
        this.GetComponentOrThrow<SubscriptionProvider>().Data =
            Finder.FindOrThrow<CurrentMatch>().SidedeckData ?? throw new InvalidOperationException("Need sidedeck data.");
}
