using vantrel.match.guidance.events;
using vrk.core.endorsement;

namespace vantrel.match.guidance.triggers;

/// <summary>What the player is about to do. A guided match can hold it back; whoever signals it asks afterwards whether it was denied.</summary>
public abstract class ClientTrigger : Request
{
    /// <summary>Whether this is what the server waits for.</summary>
    public bool Matches(ClientEvent? awaited) => awaited switch
    {
        null or NeverClientEvent => false,
        AnyClientEvent => true,
        OrClientEvent either => Array.Exists(either.Subevents, Matches),
        _ => matches(awaited) && (awaited as StateCheckEvent)?.Allowed() != false,
    };

    /// <summary>The same for the kinds of events that only this trigger knows.</summary>
    protected abstract bool matches(ClientEvent awaited);
}
