using vantrel.cards;

namespace vantrel.match.effects;

/// <summary>How strongly something shows that a card of one type has come.</summary>
public sealed class AnimationLevel
{
    [Authored("name")]
    public CardTypes Name { get; private set; }

    [Authored("level")]
    public float Level { get; private set; }
}
