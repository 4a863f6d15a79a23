using System.Collections;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.commands;
using vrk.core.match.commands;
using vrk.core.rendering;
using vrk.core.services;

namespace vantrel.match.sequences.stack;

/// <summary>One sees among what chance chooses for a unit, and what it gets. The match goes on once that is known.</summary>
[method: MessageCommandConstructor]
public sealed class RandomKeywordEffectCommand(RandomKeywordEffect message) : Command
{
    protected override IEnumerator execute()
    {
        if (AnimationMatchData.Find().Entities?.Find(message.Target) is not { } unit)
        {
            Log.Warning($"Got RandomKeywordEffectCommand message with target entity {message.Target}, which does not exist.");
            yield break;
        }

        if (EffectManager.Get() is var effects && effects.Exists()
            && EffectLookup.Find("Hit_BattleSkill_Generator") is var prefab && prefab.Exists()
            && Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation).TryGetValue(unit.Composition!, out var shown))
        {
            var effect = effects.CreateEffect(unit.Composition!, prefab, shown, trackPos: true, trackRot: true);
            effect.Object!.GetComponentInChildren<KeywordWheel>()!.Turn(message.Keywords ?? [], message.Keyword);

            while (effect.Blocking)
            {
                yield return null;
            }
        }
    }
}
