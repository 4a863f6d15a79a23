using System.Collections;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.sound;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.sequences.fights;

/// <summary>
/// One attacker fights: it flies at each of its opponents, they hit each other, and it flies back. What came before the first hit is shown
/// before, all else after.
/// </summary>
[method: SequenceCommandConstructor("FightSequence")]
public sealed class FightSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    /// <summary>The question whom an attacker hits first, when several block it.</summary>
    private const string damageBreakdown = "com.brenholtcraft.vantrel.rules.states.FightPhase.DamageBreakdown";

    /// <summary>The hits that are shown already. They play on by themselves.</summary>
    private readonly Dictionary<Command, StepTask> landed = [];

    /// <summary>Whether the next attacker still has to wait.</summary>
    public bool Blocking { get; private set; } = true;

    protected override IEnumerator executeSequence()
    {
        var hits = Sequence.OfType<DamageSequence>().ToList();

        foreach (var part in Sequence.TakeWhile(static part => part is not DamageSequence))
        {
            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }

        dieOfTheLastHit(hits);
        hits.ForEach(static hit => hit.DyingEntityIDs.RemoveAll(isAskedAbout));

        while (takePair(hits) is { } pair)
        {
            dieAfterTheLastBlow(pair, hits);

            foreach (var step in fight(pair.Blow, pair.Answer))
            {
                yield return step;
            }
        }

        foreach (var part in Sequence)
        {
            if (landed.TryGetValue(part, out var running))
            {
                while (!running.IsEnded)
                {
                    yield return null;
                }
            }
            else
            {
                while (part.MoveNextOrLog())
                {
                    yield return part.Current;
                }
            }
        }
    }

    /// <summary>Whoever the player is still asked about has to be seen until they have answered.</summary>
    private static bool isAskedAbout(EntityID attacker) =>
        Finder.TryFind(out Selection? selection) && selection.CurrentChoice is IEntityListSelection { Prompt.ID: damageBreakdown } choice
        && MatchQueues.Find().GetSelectionTimeline?.AttackMap is { } fights
        && choice.AvailableSelections.Any(defender => fights.IsAttackerDefenderPair(attacker, defender));

    /// <summary>Who is hit twice burns at the second hit.</summary>
    private static void dieOfTheLastHit(List<DamageSequence> hits)
    {
        for (var i = 1; i < hits.Count; i++)
        {
            foreach (var earlier in hits.Take(i))
            {
                if (hits[i].Damage?.EntityID is { } target && earlier.DyingEntityIDs.Remove(target) && !hits[i].DyingEntityIDs.Contains(target))
                {
                    hits[i].DyingEntityIDs.Add(target);
                }
            }
        }
    }

    /// <summary>Who strikes once more, such as whoever is behind a blocker, isn't dead before.</summary>
    private static void dieAfterTheLastBlow((DamageSequence Blow, DamageSequence? Answer) pair, List<DamageSequence> later)
    {
        if (pair.Blow.Damage!.DamageSource is { } attacker
            && later.FindLast(hit => hit.Damage?.DamageSource == attacker) is { } last
            && pair.Answer?.DyingEntityIDs.Remove(attacker) == true)
        {
            last.DyingEntityIDs.Add(attacker);
        }
    }

    /// <summary>Takes the next hit, and what its target deals in return.</summary>
    private static (DamageSequence Blow, DamageSequence? Answer)? takePair(List<DamageSequence> hits)
    {
        if (hits.Find(static hit => hit.Damage?.DamageSource is not null) is not { } blow)
        {
            return null;
        }

        hits.Remove(blow);
        var answer = hits.Find(hit => hit.Damage?.DamageSource is { } source
            && source == blow.Damage!.EntityID
            && hit.Damage.EntityID == blow.Damage.DamageSource);
        hits.Remove(answer!);
        return (blow, answer);
    }

    private IEnumerator fight(DamageSequence blow, DamageSequence? answer)
    {
        var match = AnimationMatchData.Find();
        var (attacker, defender) = (match.Entities!.Find(blow.Damage!.DamageSource), match.Entities.Find(blow.Damage.EntityID));
        var strike = StrikeMotion.Create(attacker, defender, blow.Damage.DamageDealt);

        try
        {
            if (strike.Exists())
            {
                attacker!.TryGetOne<SoundPack>()?.PlaySound(SoundPack.OnAttack);

                foreach (var step in strike.FlyThere())
                {
                    yield return step;
                }
            }

            match.AttackEffects.AttackDamaged(blow.Damage.DamageSource!);
            landed.Add(blow, CommandUtil.Execute(blow));

            if (answer is not null)
            {
                landed.Add(answer, CommandUtil.Execute(answer));
            }

            Blocking &= match.AttackEffects.IsMultiblocked(blow.Damage.DamageSource!);

            if (!strike.Exists())
            {
                yield break;
            }

            // Who dies of it stays where they were hit.
            if (blow.DyingEntityIDs.Concat(answer?.DyingEntityIDs ?? []).Contains(attacker!.EntityID) && Finder.TryFind(out DeathPredictor? deaths))
            {
                yield return deaths.BurnOut(attacker);
                yield break;
            }

            foreach (var step in strike.FlyBack())
            {
                yield return step;
            }
        }
        finally
        {
            if (strike.Exists())
            {
                strike.Object.Destroy();
            }
        }
    }
}
