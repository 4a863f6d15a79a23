/*
 * Shows an effect going from one card to another, in two waits: until it is no longer in flight
 * and then, after ResolveEffect, until it is resolved. The public constructors reduce three kinds
 * of message to two entity ids and a set of effect names, which is all that execute needs.
 * TargetedEffects does the showing, and a command that is suppressed or can't find it ends at
 * once.
 */
using System.Collections;
using vantrel.cards.data;
using vantrel.match.effects.targeted;
using vantrel.match.messages;
using vantrel.match.sound;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.rendering;

namespace vantrel.match.sequences.stack;

/// <summary>An ability reaches from a card to what it touches. The match goes on with the hit.</summary>
public sealed class TargetedEffectCommand : Command, ISuppressableCommand
{
    private readonly EntityID? source;
    private readonly EntityID? target;
    private readonly AbilityStackEffects names;
    private readonly AbilitySoundFXValues? sounds;

    [MessageCommandConstructor]
    public TargetedEffectCommand(LifeStealEffect message)
        : this(message.Source, message.Target, "lifesteal", "heal")
    {
    }

    [MessageCommandConstructor]
    public TargetedEffectCommand(HealFizzleEffect message)
        : this(message.Source, message.Target, "", "lower")
    {
    }

    /// <summary>
    /// The private constructor runs first and makes the names object, so the body can add the cast
    /// effect to it. Names that the message leaves null become empty strings.
    /// </summary>
    public TargetedEffectCommand(PlaymatEffect effect)
        : this(effect.Source, effect.Target, effect.ProjectileEffect ?? "", effect.TargetEffect ?? "") =>
        (names.CastEffect, sounds) = (effect.SourceEffect ?? "", effect.SoundEffects);

    private TargetedEffectCommand(EntityID? source, EntityID? target, string projectile, string hit) =>
        (this.source, this.target, names) = (source, target, new AbilityStackEffects { ProjectileEffect = projectile, ResolveEffect = hit });

    /// <summary>
    /// Read once, as execute begins: setting it later doesn't stop an effect that is under way.
    /// </summary>
    public bool Suppressed { get; set; }

    protected override IEnumerator execute()
    {
        if (Suppressed || !Finder.TryFind(out TargetedEffects? effects))
        {
            yield break;
        }

        if (find(source) is not { } from || find(target) is not { } to)
        {
            Log.Warning($"Got an effect from {source} to {target}, one of which does not exist.");
            yield break;
        }

        // Only the source may be replaced by its controller; the target is used as it was found,
        // whether it is seen or not.
        var effect = effects.CreateEffect(whereSeen(from).Composition!, to.Composition!, names, sounds);

        while (effect.InFlight)
        {
            yield return null;
        }

        // The hit has to wait for the end of the flight, and the loop below holds the command
        // until it is done.
        effects.ResolveEffect(effect);

        while (!effect.Resolved)
        {
            yield return null;
        }
    }

    /// <summary>
    /// Also null while the match has no entities, so that execute warns and ends instead of
    /// throwing.
    /// </summary>
    private static EntityComponent? find(EntityID? id) => AnimationMatchData.Find().Entities?.Find(id);

    /// <summary>What isn't seen any more, such as a spell, does it through its player.</summary>
    private static EntityComponent whereSeen(EntityComponent card) =>
        Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation).TryGetValue(card.Composition!, out var shown) && shown.Show
            ? card
            : card.TryGetOne<EntityInPlayData>()?.Controller ?? card;
}
