/*
 * Turns a change of the map's selection into one of two scene events: cleared, or changed with the
 * chosen node. While a PlayerAcknowledgementState beside the selection is unacknowledged the node
 * waits, and update() sends it later.
 */
using vantrel.context;
using vrk.core.data;

namespace vantrel.campaigns.road;

/// <summary>Tells other pieces of the map which opponent is chosen, once the player has confirmed it where that is needed.</summary>
public sealed class EventsForAdvancedCampaignNodeSelection : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SceneEvent<DataComposition> onSelectionChanged = new();

    [Authored]
    private SceneEvent onSelectionCleared = new();

    private PlayerAcknowledgementState? awaitingConfirmation;

    protected override void update()
    {
        base.update();

        if (awaitingConfirmation is { Acknowledged: true } && Model?.Selected is { } node)
        {
            // Cleared before the event goes out, so that one wait announces one node.
            awaitingConfirmation = null;
            onSelectionChanged.Invoke(node);
        }
    }

    protected override void dirtyUpdate()
    {
        // A wait left over from an earlier choice would let update() announce a node a second
        // time.
        awaitingConfirmation = null;

        if (Model!.Selected is not { } node)
        {
            onSelectionCleared.Invoke();
        }
        else if (Data!.TryGetOne<PlayerAcknowledgementState>() is { Acknowledged: false } state)
        {
            awaitingConfirmation = state;
        }
        else
        {
            onSelectionChanged.Invoke(node);
        }
    }
}
