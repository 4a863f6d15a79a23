using vrk.core.data.JSON;
using vrk.core.match;
using vrk.core.match.messages;

namespace vrk.core.data.message.game;

/// <summary>An entity is known by another identifier from now on.</summary>
public sealed class MapEntityID : GameMessage
{
    [JsonName("oldID")]
    public EntityID? OldID { get; set; }

    [JsonName("newID")]
    public EntityID? NewID { get; set; }

    public override string ToString() => $"[MapEntityID] OldID: {OldID}, NewID: {NewID}";
}
