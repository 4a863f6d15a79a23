using vantrel.match.guidance.events;
using vrk.core.ids;
using vrk.core.match.messages;

namespace vantrel.match.guidance;

/// <summary>What is to happen each time that the player does something.</summary>
[VrkJsonMessage]
public sealed class ClientEventResponse
{
    [JsonName("event")]
    public ClientEvent? Event { get; set; }

    /// <summary>One after the other.</summary>
    [JsonName("action")]
    public ClientAction[] Actions { get; set; } = [];

    [JsonName("handle")]
    public ClientEventResponseID? Handle { get; set; }
}
