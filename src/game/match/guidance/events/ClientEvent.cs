using vrk.core.match;

namespace vantrel.match.guidance.events;

/// <summary>Something that the player may do in a guided match, as the server describes it. One that this client doesn't know never happens.</summary>
[TypeHinting("name")]
public class ClientEvent;

/// <summary>Whatever the player does.</summary>
public sealed class AnyClientEvent : ClientEvent;

public sealed class NeverClientEvent : ClientEvent;

/// <summary>Nothing that a player can do.</summary>
public sealed class Nop : ClientEvent;

/// <summary>Any of several things.</summary>
public sealed class OrClientEvent : ClientEvent
{
    [JsonName("subevents")]
    public ClientEvent[] Subevents { get; set; } = [];
}

/// <summary>The turn goes to the other player.</summary>
public sealed class PlayerSwapEvent : ClientEvent;

/// <summary>The player keeps their first hand.</summary>
public sealed class MulliganPass : ClientEvent;

/// <summary>The player looks at a card in large.</summary>
public sealed class ZoomEntity : ClientEvent
{
    /// <summary>Null for any.</summary>
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }
}
