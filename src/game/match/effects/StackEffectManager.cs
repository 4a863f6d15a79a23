using System.Collections;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.effects.targeted;
using vantrel.match.flow.entities;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.effects;

/// <summary>
/// Shows what waits on the stack: from each entry something flies to all its targets, stays there as a mark, and hits them when
/// the entry happens. Of several that look the same at one target only the first stays. The tasks end when the match can go on.
/// </summary>
public sealed class StackEffectManager : Component
{
    /// <summary>What is shown of each entry, by target; by its source if it has none. A target that was dropped stays, and gets nothing new.</summary>
    private readonly Dictionary<StackEntry, Dictionary<EntityID, TargetedEffect>> effects = [];

    /// <summary>The one that stays of all that look the same at a target.</summary>
    private readonly Dictionary<(EntityID Target, string Type), TargetedEffect> pendingProjectileMaps = [];

    /// <summary>Whether there is still anything to see.</summary>
    public bool AnyEffectAlive => effects.Values.Any(static shown => shown.Values.Any(static effect => effect.Alive));

    private static AnimationMatchData match => Finder.FindOrThrow<AnimationMatchData>();

    public static StackEffectManager Find() => Finder.FindOrThrow<StackEffectManager>();

    /// <summary>Shows a new entry, until all that flies has landed.</summary>
    public IEnumerator PushEffect(StackEntry entry)
    {
        var shown = createEffects(entry);

        while (shown.Values.Any(static effect => effect.InFlight))
        {
            yield return null;
        }

        foreach (var (target, effect) in shown)
        {
            if (effect.PendingType.Length > 0 && pendingProjectileMaps.GetValueOrDefault((target, effect.PendingType)) != effect)
            {
                TargetedEffects.Find().TerminateProjectile(effect);
            }
        }
    }

    /// <summary>Gives an entry other targets, until all that flies has landed.</summary>
    /// <param name="entry">The entry.</param>
    /// <param name="message">What is new about it; null for nothing.</param>
    public IEnumerator ModifyEffect(StackEntry entry, VantrelModifyStackDisplay? message)
    {
        if (message is not null)
        {
            var before = entry.Targets;
            entry.Modify(
                message.EntityID ?? entry.Source,
                message.Targets.Select(static response => response.EntityList),
                message.Effects,
                soundFx: null,
                message.TargetAmounts);

            foreach (var dropped in before.Except(entry.Targets))
            {
                if (effects.TryGetValue(entry, out var known) && known.TryGetValue(dropped, out var effect))
                {
                    terminate(dropped, effect);
                }
            }
        }

        var shown = createEffects(entry);

        while (shown.Values.Any(static effect => effect.InFlight))
        {
            yield return null;
        }
    }

    /// <summary>An entry happens: it hits its targets. What is left of the hits then may still be seen for a while.</summary>
    public IEnumerator RemoveEffect(StackEntry entry)
    {
        if (!effects.TryGetValue(entry, out var shown))
        {
            yield break;
        }

        foreach (var (target, effect) in shown)
        {
            TargetedEffects.Find().ResolveEffect(effect);
            forgetPending(target, effect);
        }

        while (shown.Values.Any(static effect => effect.Blocking))
        {
            yield return null;
        }

        CommandUtil.Execute(forget(entry, shown));
    }

    /// <summary>An entry goes without happening.</summary>
    public void TerminateEffect(StackEntry entry)
    {
        if (effects.Remove(entry, out var shown))
        {
            foreach (var (target, effect) in shown)
            {
                terminate(target, effect);
            }
        }
    }

    public void RemoveAll()
    {
        pendingProjectileMaps.Clear();
        effects.Clear();
        TargetedEffects.Find().RemoveAll();
    }

    private static EntityComponent? find(EntityID? id) => match.Entities?.Find(id);

    private static EntityComponent? findController(EntityComponent entity) => entity.TryGetOne<EntityInPlayData>()?.Controller;

    /// <summary>Spells, and what waits on the stack itself, come from their player.</summary>
    private static EntityComponent? findSource(StackEntry entry)
    {
        var source = find(entry.Source);
        source = source is not null && (EntityUtil.IsStack(source.Parent) || CardUtil.CardType(source) == CardTypes.Spell) ? findController(source) : source;

        if (source is null)
        {
            Log.Error($"StackEffectManager, unable to find {LogEntities.NameFor(entry.Source)}");
        }

        return source;
    }

    /// <summary>Who aims at something on the stack is shown to aim at the target of that, or at its player.</summary>
    private static EntityComponent retarget(EntityComponent target) =>
        !EntityUtil.IsStack(target.Parent) ? target
        : find(match.StackEffects.GetAllStackTargets(target.EntityID).FirstOrDefault()) ?? findController(target) ?? target;

    private Dictionary<EntityID, TargetedEffect> createEffects(StackEntry entry)
    {
        if (!effects.TryGetValue(entry, out var shown))
        {
            effects.Add(entry, shown = []);
        }

        if (findSource(entry) is not { } source)
        {
            return shown;
        }

        foreach (var ability in entry.TargetedAbilities)
        {
            if (ability.Targets.Count == 0)
            {
                show(entry.Source, source, ability);
            }

            foreach (var id in ability.Targets)
            {
                if (find(id) is { } target)
                {
                    show(id, retarget(target), ability);
                }
                else if (!shown.ContainsKey(id))
                {
                    Log.Warning($"Unknown target {id}");
                }
            }
        }

        return shown;

        void show(EntityID id, EntityComponent target, TargetedAbility ability)
        {
            if (shown.ContainsKey(id))
            {
                return;
            }

            var effect = TargetedEffects.Find().CreateEffect(
                source.Composition!, target.Composition!, ability.Effects, ability.SoundEffects, ability.TargetAmounts);
            shown.Add(id, effect);

            if (effect.PendingType.Length > 0)
            {
                pendingProjectileMaps.TryAdd((id, effect.PendingType), effect);
            }
        }
    }

    private void terminate(EntityID target, TargetedEffect effect)
    {
        TargetedEffects.Find().Terminate(effect);
        forgetPending(target, effect);
    }

    private void forgetPending(EntityID target, TargetedEffect effect)
    {
        if (pendingProjectileMaps.GetValueOrDefault((target, effect.PendingType)) == effect)
        {
            pendingProjectileMaps.Remove((target, effect.PendingType));
        }
    }

    private IEnumerator forget(StackEntry entry, Dictionary<EntityID, TargetedEffect> shown)
    {
        while (shown.Values.Any(static effect => effect.Alive))
        {
            yield return null;
        }

        // It may have been pushed anew meanwhile.
        if (effects.GetValueOrDefault(entry) == shown)
        {
            effects.Remove(entry);
        }
    }
}
