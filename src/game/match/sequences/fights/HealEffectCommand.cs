/*
 * Shows a number at an entity for either of two messages, a heal or a progress count. Each
 * constructor stores the target and a delegate that calls the fitting method of
 * DamageEffectManager, so execute doesn't need to know which message it was.
 */
using System.Collections;
using vantrel.match.combat;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>A number says how much health somebody gets, or how far something is.</summary>
public sealed class HealEffectCommand : Command, ISuppressableCommand
{
    private readonly EntityID? target;
    private readonly Action<DamageEffectManager, EntityComponent> show;

    [MessageCommandConstructor]
    public HealEffectCommand(HealEffect message) =>
        (target, show) = (message.Target, (numbers, entity) => numbers.PlayHeal(entity.Composition!, message.Amount));

    [MessageCommandConstructor]
    public HealEffectCommand(ShowProgressEffect message) =>
        (target, show) = (message.Target, (numbers, entity) => numbers.PlayStriveNumbers(entity.Composition!, message.CurrentCount, message.RequiredCount));

    public bool Suppressed { get; set; }

    protected override IEnumerator execute()
    {
        // A missing manager or an entity that isn't found just means no number. The command ends
        // in the same step either way, so nothing waits for the number to fade.
        if (!Suppressed && Finder.TryFind(out DamageEffectManager? numbers) && AnimationMatchData.Find().Entities?.Find(target) is { } entity)
        {
            show(numbers, entity);
        }

        yield break;
    }
}
