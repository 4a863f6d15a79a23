using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The player may choose the targets of the step before once more.</summary>
public sealed class OptionalReselectTargetInformation : TargetInformation
{
    [JsonName("prompt")]
    public LocalizableTextVariables? Prompt { get; set; }
}
