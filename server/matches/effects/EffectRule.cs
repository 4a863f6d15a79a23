using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>How one kind of effect is carried out. It is found by the effect's class.</summary>
internal abstract class EffectRule
{
    private static readonly Dictionary<Type, EffectRule> rules = Parts.Find<EffectRule>().ToDictionary(rule => rule.Kind);

    /// <summary>Whether a card with it can't be played without targets for it, whatever else it does.</summary>
    public virtual bool NeedsItsTargets => false;

    protected abstract Type Kind { get; }

    public static EffectRule For(Effect effect) => rules[effect.GetType()];

    /// <summary>What it is about, in the order of the text.</summary>
    public abstract IReadOnlyList<Target> TargetsOf(Effect effect);

    /// <summary>Whether there would be a point in it, once it has its targets.</summary>
    public abstract bool CanDoSomething(Match match, Deed deed, Effect effect);

    /// <summary>Whether it would change nothing for this card.</summary>
    public virtual bool IsLostOn(Match match, CardInPlay card) => false;

    /// <param name="targets">For each target of the text at least one.</param>
    public abstract void Do(Match match, Deed deed, Effect effect, IReadOnlyList<Entity>[] targets);
}

/// <summary>For effects that are about nothing in particular.</summary>
internal abstract class EffectRule<TEffect> : EffectRule
    where TEffect : Effect
{
    protected sealed override Type Kind => typeof(TEffect);

    public sealed override IReadOnlyList<Target> TargetsOf(Effect effect) => TargetsOf((TEffect)effect);

    public sealed override bool CanDoSomething(Match match, Deed deed, Effect effect) => CanDoSomething(match, deed, (TEffect)effect);

    public sealed override void Do(Match match, Deed deed, Effect effect, IReadOnlyList<Entity>[] targets) =>
        Do(match, deed, (TEffect)effect, targets);

    protected virtual IReadOnlyList<Target> TargetsOf(TEffect effect) => [];

    protected virtual bool CanDoSomething(Match match, Deed deed, TEffect effect) => true;

    protected abstract void Do(Match match, Deed deed, TEffect effect, IReadOnlyList<Entity>[] targets);
}
