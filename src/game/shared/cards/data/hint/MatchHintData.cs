using vrk.core.match;
using vrk.core.match.selection.messages;

namespace vantrel.cards.data.hint;

/// <summary>What a match hints at on one card: that it can be chosen, say, and how good that would be.</summary>
public sealed class MatchHintData : VersionedModel
{
    public MatchHint HintType
    {
        get;
        set => change(ref field, value);
    }

    public TargetStrength HintStrength
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>The card.</summary>
    public DataComposition? Data
    {
        get;
        set => change(ref field, value);
    }

    public EntityComponent? Entity => Data?.TryGetOne<EntityComponent>();
}
