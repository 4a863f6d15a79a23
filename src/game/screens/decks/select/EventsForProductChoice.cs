using vantrel.context;

namespace vantrel.decks.select;

/// <summary>Tells whether the player chooses among products instead of decks.</summary>
public sealed class EventsForProductChoice : Component
{
    [Authored("onProducts")]
    private SceneEvent<bool> onProducts { get; } = new();

    protected override void OnStarted()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<TournamentProductToSelect>(BaseSelectDeck.ContextName) is not null)
        {
            onProducts.Invoke(true);
        }
    }
}
