using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>For effects that do the same to each of their targets.</summary>
internal abstract class TouchEach<TEffect> : EffectRule<TEffect>
    where TEffect : Effect
{
    protected abstract Target TargetOf(TEffect effect);

    /// <summary>Never called for a unit whose Aegis holds.</summary>
    protected abstract void Touch(Match match, Deed deed, TEffect effect, CardInPlay card);

    protected sealed override IReadOnlyList<Target> TargetsOf(TEffect effect) => [TargetOf(effect)];

    protected sealed override void Do(Match match, Deed deed, TEffect effect, IReadOnlyList<Entity>[] targets)
    {
        foreach (var target in targets[0])
        {
            if (match.Find(target) is { } card)
            {
                Touch(match, deed, effect, card);
            }
        }
    }
}
