namespace vantrel.tips;

/// <summary>Asks for all tips, and for those that the player doesn't want to see again.</summary>
[VrkJsonMessage]
public sealed class RequestHelpTips;

public sealed class RequestedHelpTips : NetworkMessageEvent
{
    [JsonName("tips")]
    public Tip[] Tips { get; set; } = [];

    [JsonName("dismissedTips")]
    public TipID[] DismissedTips { get; set; } = [];
}

/// <summary>The player doesn't want to see these again.</summary>
[VrkJsonMessage]
public sealed class DismissHelpTips
{
    [JsonName("ids")]
    public TipID[] Ids { get; set; } = [];
}

/// <summary>The player wants to see all of them again.</summary>
[VrkJsonMessage]
public sealed class ClearAllDismissedHelpTips;
