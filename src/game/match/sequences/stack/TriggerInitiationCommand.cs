/*
 * Plays a trigger's effect on the card that causes it, and holds the sequence until that effect
 * has run. SetContext must come before execute, because both the decision to stay quiet and the
 * choice of the effect are made from the stored context. Cards that aren't among those shown on
 * the gameplay layer get no effect.
 */
using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.messages;
using vantrel.match.prefabs;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.animation;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.rendering;

namespace vantrel.match.sequences.stack;

/// <summary>A card shows that it does something by itself, before one sees what.</summary>
[method: MessageCommandConstructor]
public sealed class TriggerInitiationCommand(TriggerInitiatedEffect message) : Command, IObserveContext
{
    private PrefabContext context;

    public EntityID? EntityID => message.EntityID;

    private bool isSeenOtherwise => context.Tags.Any(static tag => tag is "ChangePhase" or "ComeIntoPlay" or "Discard");

    public void SetContext(PrefabContext situation) => context = situation.WithTags("Trigger", message.EffectName);

    public override string ToString() => $"TriggerInitiationCommand: {message.EffectName}";

    protected override IEnumerator execute()
    {
        if (AnimationMatchData.Find().Entities?.Find(EntityID) is not { } card)
        {
            Log.Warning($"Failed to find entity {LogEntities.NameFor(EntityID)}!");
            yield break;
        }

        // The order matters: shown is assigned in the last operand, which is reached whenever the
        // code gets past this check, so it can be used below.
        if (isSeenOtherwise
            || !Finder.TryFind(out RendererManager? manager)
            || manager.GetCards((int)MatchCardLayer.GameplayAnimation) is var shown && !shown.ContainsKey(card.Composition!))
        {
            yield break;
        }

        var effect = context.WithCardContext(card, AnimationMatchData.Find()).WithPlatformContext().GetEffectInstance();

        // A context for which there is no effect is no error: the command then ends with nothing
        // shown.
        if (effect.Exists())
        {
            effect.Initialize(shown, [card.Composition!]);
            yield return effect.Run();
        }
    }
}
