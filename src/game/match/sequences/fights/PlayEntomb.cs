/*
 * Plays an effect at a dying card with a void ability and waits while it blocks; Death runs this
 * between the burn and the removal.
 */
using System.Collections;
using vantrel.cards.data;
using vantrel.match.effects;
using vrk.core.loader;
using vrk.core.match;

namespace vantrel.match.sequences.fights;

/// <summary>A card that does something in the void shows it when it dies.</summary>
public sealed class PlayEntomb(EntityComponent discardedEntity) : Command
{
    protected override IEnumerator execute()
    {
        // A card with a ReplacementDeath is passed over. If any condition fails, the command ends
        // without a wait.
        if (discardedEntity.TryGetOne(out HangerData? terms)
            && string.IsNullOrEmpty(terms.ReplacementDeath)
            && terms.KeywordsAndGameTerms.Any(static term => term is "Entomb" or "GoesToVoidAbility")
            && EffectManager.Play(discardedEntity, Loader.Load<SceneObject>("StackEffects/stackFX_trigger_Entomb"), follows: false) is { } effect)
        {
            while (effect.Blocking)
            {
                yield return null;
            }
        }
    }
}
