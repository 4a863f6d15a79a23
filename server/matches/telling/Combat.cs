using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.telling;

/// <summary>
/// Who attacks and who blocks as a player's client shows it. Some of it isn't settled yet: the other player can still take it back.
/// </summary>
internal sealed class Combat(Knowledge known, Outlet outlet)
{
    /// <summary>The client's name for an attack on a site.</summary>
    public const string Location = "location";

    private readonly List<(Entity Attacker, Entity Target)> attacks = [];
    private readonly List<(Entity Blocker, Entity Attacker)> blocks = [];

    public void Tell(Attacks attack)
    {
        var type = attack.With switch
        {
            Act.Killer => "killer",
            Act.RelicWeapon => "relicweapon",
            _ => attack.Target.IsPlayer ? null : Location,
        };
        Attack(attack.Attacker, attack.Target, type);

        // Units that fight at once are shown like blockers.
        if (attack.With != Act.Attack && !attack.Target.IsPlayer)
        {
            Block(attack.Target, attack.Attacker, type);
        }
    }

    public void Attack(Entity attacker, Entity target, string? type = null)
    {
        if (!attacks.Contains((attacker, target)))
        {
            attacks.Add((attacker, target));
            outlet.Show(new AttackEffect(known.IDOf(attacker), known.IDOf(target), type));
        }
    }

    public void Block(Entity blocker, Entity attacker, string? type = null)
    {
        if (!blocks.Contains((blocker, attacker)))
        {
            blocks.Add((blocker, attacker));
            outlet.Show(new DefendEffect(known.IDOf(blocker), known.IDOf(attacker), type));
        }
    }

    /// <summary>Ends an attack or a block, also if the client shows it by itself.</summary>
    public void Clear(Move move)
    {
        var fighter = move.Source;

        if (move.Act == Act.Attack)
        {
            var targets = attacks.Where(attack => attack.Attacker == fighter).Select(attack => attack.Target);
            outlet.Show(new ClearAttackEffect(known.IDOf(fighter), [.. targets.Where(known.Knows).Select(known.IDOf)]));
            attacks.RemoveAll(attack => attack.Attacker == fighter);
        }
        else
        {
            var attacker = move.Targets[0];
            outlet.Show(new ClearDefendEffect(known.IDOf(fighter), known.Knows(attacker) ? known.IDOf(attacker) : Guid.Empty));
            blocks.Remove((fighter, attacker));
        }
    }

    public void Leave(Entity fighter)
    {
        if (attacks.Exists(attack => attack.Attacker == fighter))
        {
            Clear(new Move(Act.Attack, fighter));
        }

        foreach (var (blocker, attacker) in blocks.Where(block => block.Blocker == fighter).ToArray())
        {
            Clear(new Move(Act.Block, blocker, attacker));
        }
    }

    public void End()
    {
        foreach (var fighter in attacks.Select(attack => attack.Attacker).Concat(blocks.Select(block => block.Blocker)).Distinct().ToArray())
        {
            Leave(fighter);
        }
    }

    /// <summary>The client knows this already, by the state of the match.</summary>
    public void Remember(fights.Attack? attack)
    {
        attacks.AddRange(attack?.Attackers.Select(attacker => (attacker, attack.Target)) ?? []);
        blocks.AddRange(attack?.Blocks.Select(block => (block.Blocker, block.Attacker)) ?? []);
    }
}
