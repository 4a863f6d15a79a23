using vrk.core.match.selection.messages;

namespace vantrel.cards.data.hint;

/// <summary>Has a dialog show something with a hint of its own, whatever the match hints at.</summary>
public sealed class HintOverrideData(MatchHint hintType, TargetStrength hintStrength) : DataComponent
{
    public MatchHint HintType { get; } = hintType;

    public TargetStrength HintStrength { get; } = hintStrength;
}
