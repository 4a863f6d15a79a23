using vrk.core.account;

namespace vrk.core.match.selection.messages;

/// <summary>What one of several things can choose.</summary>
public sealed class MultipleTargetInformation
{
    [JsonName("targetPrompt")]
    public LocalizableTextVariables? TargetPrompt { get; set; }

    [JsonName("targets")]
    public TargetInfo[] Targets { get; set; } = [];

    /// <summary>-1 for all of them.</summary>
    [JsonName("numberToSelect")]
    public int NumberToSelect { get; set; }

    [JsonName("mustBeSelectedAlone")]
    public bool MustBeSelectedAlone { get; set; }

    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
