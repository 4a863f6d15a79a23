using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The player says yes or no.</summary>
public sealed class YesNoCustomChoiceTargetInformation : CustomChoiceTargetInformation
{
    [JsonName("random")]
    public bool Random { get; set; }
}
