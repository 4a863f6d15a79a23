namespace vantrel.landing;

/// <summary>
/// Knows which way to play the player wants on the home screen. It begins with the kind of match that they chose last.
/// </summary>
public sealed class BuyInProvider : Component
{
    private readonly BuyInData match = new();
    private BuyInData.Mode? asked;

    /// <summary>The way to play that was asked for last.</summary>
    public BuyInData.Mode? GetMode() => asked ?? match.BuyInMode;

    /// <summary>Matches against others are chosen on the screen itself, which goes on showing them whatever else is asked for.</summary>
    public void SetMode(BuyInData.Mode mode)
    {
        if (mode is BuyInData.Mode.Ranked or BuyInData.Mode.Casual)
        {
            asked = null;
            match.BuyInMode = mode;
        }
        else if (Enum.IsDefined(mode))
        {
            asked = mode;
        }
    }

    protected override void OnStarted()
    {
        // That sets the way to play, too.
        match.Queue = match.Queue;
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(match);
    }
}
