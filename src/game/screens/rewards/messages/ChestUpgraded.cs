using vrk.core.archetypes;

namespace vantrel.rewards.messages;

/// <summary>A chest has become a better one, which is still closed.</summary>
public sealed class ChestUpgraded : NetworkMessageEvent
{
    [JsonName("newArchID")]
    public ArchetypeID? NewArchID { get; set; }
}
