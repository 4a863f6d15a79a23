using vantrel.context;

namespace vantrel.tournaments.entry;

/// <summary>Gives views the place where the tournament is held through which the player goes, if it has one.</summary>
public sealed class EventsForTournamentContextHasImage : Component
{
    /// <summary>There is one.</summary>
    [Authored]
    private SceneEvent onHasImageData { get; } = new();

    protected override void OnStarted()
    {
        if (ContextObjectUtil.GetContextObject(TournamentContext.ContextName)?.TryGetOne<ImageLookup>() is { ImageName.Length: > 0 } place)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(place.Clone());
            onHasImageData.Invoke();
        }
    }
}
