namespace vantrel.runs.gauntlet;

/// <summary>The player can't have the match of a gauntlet, or whatever else they wanted of it.</summary>
public sealed class SurvivalModeError : NetworkMessageEvent
{
    [JsonName("msg")]
    public LocalizableText? Msg { get; set; }
}
