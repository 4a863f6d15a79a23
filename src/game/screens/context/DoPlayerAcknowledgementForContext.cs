/*
 * Sets a flag on the state that a named context object holds, where
 * SetInteractableByPlayerAcknowledgementContext, for one, looks for it each frame.
 */
namespace vantrel.context;

/// <summary>Lets a button confirm what the screen shows, for whoever waits for that.</summary>
public sealed class DoPlayerAcknowledgementForContext : Component
{
    [Authored]
    private string contextName = "";

    /// <summary>
    /// Looks only for the context object, so it stays true after the player has confirmed, for as
    /// long as that object exists.
    /// </summary>
    public bool IsAwaited => ContextObjectUtil.HasContextObject(contextName);

    public void DoPlayerAcknowledgement()
    {
        if (ContextObjectUtil.GetContextObject(contextName) is not { } context)
        {
            Log.Error($"{Path} was flagged for ContextName {contextName} but no ContextObject for this was present!", this);
        }
        else if (context.TryGetOne<PlayerAcknowledgementState>() is not { } state)
        {
            Log.Error($"{Path} expected the ContextObject {contextName} to have a PlayerAcknowledgementState component, but none was present!", this);
        }
        else
        {
            state.Acknowledged = true;
        }
    }
}
