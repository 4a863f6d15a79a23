namespace vantrel.landing;

/// <summary>Makes the data of the home screen, which begins with the kind of match that the player chose last.</summary>
public sealed class LandingData : Component
{
    protected override void OnStarted()
    {
        var choice = new BuyInData();

        // That sets the way to play, too.
        choice.Queue = choice.Queue;
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(choice);
    }
}
