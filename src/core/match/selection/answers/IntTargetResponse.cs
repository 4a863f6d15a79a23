namespace vrk.core.match.selection.answers;

/// <summary>The number that was chosen, or which of some options.</summary>
public sealed class IntTargetResponse : TargetResponse
{
    [JsonName("amount")]
    public int Amount { get; set; }

    [JsonName("name")]
    public string name { get; set; } = nameof(IntTargetResponse);
}
