using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The player chooses a colour, by its name.</summary>
public sealed class RuneCustomChoiceTargetInformation : CustomChoiceTargetInformation
{
    [JsonName("random")]
    public bool Random { get; set; }
}
