using vrk.core.account;

namespace vrk.core.match.selection.messages;

/// <summary>One step of a choice, by the name of its class.</summary>
[TypeHinting("name")]
public class TargetInformation
{
    /// <summary>Whether the player makes the step. The server has made the others.</summary>
    [JsonName("selected")]
    public bool Selected { get; set; } = true;

    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("name")]
    public string? Name { get; set; }

    [JsonName("targetPrompt")]
    public LocalizableTextVariables? TargetPrompt { get; set; }
}
