namespace vantrel.social.challenges;

/// <summary>Gives the views at and below its object the friend who wants to play.</summary>
public sealed class ChallengerProvider : SubscriptionProvider
{
    protected override void OnCreated()
    {
        if (Finder.TryFind(out ChallengeResponder? responder) && responder.Challenger is { } friend)
        {
            Data = friend;
        }
    }
}
