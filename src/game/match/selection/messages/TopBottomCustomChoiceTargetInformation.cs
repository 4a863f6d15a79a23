using vrk.core.match;
using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The player puts a card on top of a deck or below it.</summary>
public sealed class TopBottomCustomChoiceTargetInformation : CustomChoiceTargetInformation
{
    [JsonName("random")]
    public bool Random { get; set; }

    /// <summary>The card.</summary>
    [JsonName("target")]
    public EntityID? Target { get; set; }
}
