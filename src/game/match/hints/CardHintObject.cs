using vantrel.cards;
using vantrel.cards.data.hint;
using vrk.core.match.selection.messages;
using vrk.engine.drawing;

namespace vantrel.match.hints;

/// <summary>Something on a card that shows for some hints only.</summary>
public sealed class CardHintObject
{
    [Authored]
    private string name = "";

    [Authored]
    private List<MatchHint> hintTypes = [];

    [Authored]
    private List<TargetStrength> hintStrengths = [];

    /// <summary>Whether it is for cards that attack. It isn't for others then.</summary>
    [Authored]
    private bool useForAttacker;

    [Authored]
    private bool useForDefender;

    /// <summary>What the object looks like for these hints; null leaves it as it is.</summary>
    [Authored]
    private Material? overrideMaterial;

    [Authored]
    private SceneObject targetObject = null!;

    public bool Matches(MatchHintData hint, bool isAttacker, bool isDefender) =>
        hintTypes.Contains(hint.HintType)
        && hintStrengths.Contains(hint.HintStrength)
        && useForAttacker == isAttacker
        && useForDefender == isDefender;

    public void SetTargetActive(bool active)
    {
        if (active && overrideMaterial.Exists())
        {
            targetObject.GetComponent<Visual>()!.Material = overrideMaterial;
        }

        targetObject.SetActive(active);
    }

    public override string ToString() => $"{name} : {string.Join(", ", hintTypes)} {string.Join(", ", hintStrengths)}";
}
