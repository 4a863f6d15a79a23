using System.Collections;
using vantrel.match.effects;
using vantrel.match.flow.entities;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.sequences.stack;

/// <summary>One sees among what chance chooses for a unit, and what it gets. The match goes on once that is known.</summary>
[method: MessageCommandConstructor]
public sealed class RandomKeywordEffectCommand(RandomKeywordEffect message) : Command
{
    protected override IEnumerator execute()
    {
        if (AnimationMatchData.Find().Entities?.Find(message.Target) is not { } unit)
        {
            Log.Warning($"Got RandomKeywordEffectCommand message with target entity {LogEntities.NameFor(message.Target)}, which does not exist.");
            yield break;
        }

        if (EffectManager.Play(unit, EffectLookup.Find("Hit_BattleSkill_Generator"), follows: true) is { } effect)
        {
            effect.Object!.GetComponentInChildren<KeywordWheel>()!.Turn(message.Keywords ?? [], message.Keyword);

            while (effect.Blocking)
            {
                yield return null;
            }
        }
    }
}
