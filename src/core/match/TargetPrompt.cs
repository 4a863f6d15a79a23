namespace vrk.core.match;

/// <summary>What the player is asked when they choose a target.</summary>
public sealed class TargetPrompt
{
    [JsonName("id")]
    public string? ID { get; set; }

    [JsonName("textVars")]
    public TextVariables? PromptVariables { get; set; }
}
