using vantrel.server.wire;

namespace vantrel.server.conversations;

/// <summary>These attributes of the player's account have changed.</summary>
internal sealed record AccountPropertiesUpdated(Guid AccountID, IReadOnlyList<GameAttribute> Attributes);
