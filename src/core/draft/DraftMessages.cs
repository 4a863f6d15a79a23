using vrk.core.collection;
using vrk.core.ids;

namespace vrk.core.draft;

/// <summary>All runs of the player for which they pick cards.</summary>
public sealed class ActiveDrafts : NetworkMessageEvent
{
    [JsonName("States")]
    public Dictionary<DraftEntryID, DraftUserState> States { get; set; } = [];
}

public sealed class DraftStateUpdated : NetworkMessageEvent
{
    [JsonName("InstanceID")]
    public DraftEntryID? InstanceID { get; set; }

    [JsonName("State")]
    public DraftUserState? State { get; set; }
}

/// <summary>There is no such run any more.</summary>
public sealed class DraftEnded : NetworkMessageEvent
{
    [JsonName("InstanceID")]
    public DraftEntryID? InstanceID { get; set; }

    [JsonName("Result")]
    public DraftResult? Result { get; set; }

    [JsonName("ChestRewards")]
    public RewardDefinition[] ChestRewards { get; set; } = [];

    [JsonName("Rewards")]
    public RewardDefinition[] Rewards { get; set; } = [];
}

/// <summary>Something about a draft wasn't done.</summary>
public sealed class DraftError : NetworkMessageEvent
{
    [JsonName("Text")]
    public LocalizableText? Text { get; set; }
}
