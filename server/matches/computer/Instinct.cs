using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;
using vantrel.server.matches.fights;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>What a player does without thinking. So the computer foresees what both players will do after what it tries.</summary>
internal static class Instinct
{
    private const int fewestPower = 3;

    public static Answer Answer(Match match, Decision decision)
    {
        if (decision.Question == Question.Redraw)
        {
            var player = match.Players[decision.Seat];
            var isPoor = player.Hand.Count(card => match.CardOf(card).Kind == cards.CardKind.Power) < fewestPower;
            return new(new Move(isPoor && player.Redraws == 0 ? Act.Redraw : Act.Keep, player.Entity));
        }

        var gains = new Gains(match, decision);
        Move? best = null;
        var most = double.MinValue;

        foreach (var option in decision.Options)
        {
            if (option.Act is Act.Attack or Act.Block)
            {
                continue;
            }

            var (move, gain) = gains.Best(option);
            gain -= decision.CanPass && option.Act == Act.Play ? priceOf(match, decision, option.Source) : 0;

            if (gain > most)
            {
                (best, most) = (move, gain);
            }
        }

        return best is not null && (most > 0 || !decision.CanPass && decision.Question != Question.Block) ? new(best)
            : decision.Question switch
            {
                Question.Main when attackers(match, decision) is { Count: > 0 } all => new([.. all.Select(unit => new Move(Act.Attack, unit))]),
                Question.Block => new(defence(match, decision)),
                _ => decisions.Answer.Pass,
            };
    }

    /// <summary>
    /// Has those attack as well whom nobody can block, unless the player may need them to block: the damage is sure, while it isn't that
    /// anybody will attack them.
    /// </summary>
    public static Answer WithUnopposed(Match match, Decision decision, Answer answer)
    {
        CardInPlay[] enemies = [.. match.InPlay.Where(card => card.Owner != decision.Seat && card.IsUnit)];

        if (2 * enemies.Sum(static enemy => enemy.Strength) >= match.Players[decision.Seat].Health)
        {
            return answer;
        }

        var more = decision.Options.Where(option => option.Act == Act.Attack && !answer.Moves.Any(move => move.Source == option.Source)
            && (decision.MustAttack.Contains(option.Source) || !Array.Exists(enemies, enemy => ChooseBlocks.CanBlock(enemy, match.Find(option.Source)!))));
        return new([.. answer.Moves, .. more.Select(static option => new Move(Act.Attack, option.Source))]);
    }

    /// <summary>
    /// What a card has to bring so that it isn't wasted: half of what it is worth in hand. Who waits for more leaves their power unspent,
    /// and that is lost.
    /// </summary>
    private static double priceOf(Match match, Decision decision, Entity card) =>
        match.CardOf(card) is var printed && printed.Kind == cards.CardKind.Power ? 0 : Worth.Of(match.Players[decision.Seat], printed) / 2;

    /// <summary>Those that no single blocker stops, or all if that is enough to win.</summary>
    private static List<Entity> attackers(Match match, Decision decision)
    {
        CardInPlay[] able = [.. decision.Options.Where(option => option.Act == Act.Attack).Select(option => match.Find(option.Source)!)];

        if (able.Length == 0)
        {
            return [];
        }

        var enemy = match.Players[1 - decision.Seat];
        CardInPlay[] blockers = [.. match.InPlay.Where(card => card.Owner == enemy.Seat && card is { IsUnit: true, IsExerted: false, IsStunned: false })];
        var canBeBlocked = able.ToLookup(unit => Array.Exists(blockers, blocker => ChooseBlocks.CanBlock(blocker, unit)), unit => match.DamageBy(unit.Entity));
        var past = canBeBlocked[false].Sum() + canBeBlocked[true].OrderDescending().Skip(blockers.Length).Sum();
        return [.. able.Where(unit => past >= enemy.Health + enemy.Armor || decision.MustAttack.Contains(unit.Entity) || isSafe(unit))
            .Select(unit => unit.Entity)];

        bool isSafe(CardInPlay attacker) =>
            !Array.Exists(blockers, blocker => ChooseBlocks.CanBlock(blocker, attacker) && Duels.GainOf(match, attacker.Entity, blocker.Entity) < 0);
    }

    /// <summary>The blocks that seem best, unless the player would die by them and not if they stopped the heaviest blows.</summary>
    private static IReadOnlyList<Move> defence(Match match, Decision decision)
    {
        var best = blocks(match, decision);

        if (Oversight.IsFatal(match, decision, new(best)))
        {
            var heaviest = match.Attack!.Attackers.OrderBy(attacker => !decision.Taunting.Contains(attacker)).ThenByDescending(match.DamageBy).ToList();
            var stops = Taunt.LeastBlocks([.. decision.Options.Where(static option => option.Act == Act.Block)], heaviest);
            return Oversight.IsFatal(match, decision, new(stops)) ? best : stops;
        }

        return best;
    }

    /// <summary>One blocker for each attacker that it beats, and for others too when there is too little health left.</summary>
    private static List<Move> blocks(Match match, Decision decision)
    {
        var blocks = new List<Move>(decision.LeastBlocks);
        var health = match.Players[decision.Seat].Health + match.Players[decision.Seat].Armor;
        var attackers = match.Attack!.Attackers.Where(attacker => !blocks.Exists(block => block.Targets[0] == attacker))
            .OrderByDescending(match.DamageBy).ToList();
        var damage = match.Attack.Target.IsPlayer ? attackers.Sum(match.DamageBy) : 0;

        foreach (var attacker in attackers)
        {
            var free = decision.Options.Where(option => option.Act == Act.Block && option.Steps[0].From.Contains(attacker))
                .Select(option => option.Source).Where(blocker => !blocks.Exists(block => block.Source == blocker)).ToArray();

            if (free.Length > 0)
            {
                var (best, gain) = free.Select(blocker => (Blocker: blocker, Gain: -Duels.GainOf(match, attacker, blocker))).MaxBy(one => one.Gain);
                var chosen = gain >= 0 || damage >= health ? [best] : together(match, match.Find(attacker)!, free);
                blocks.AddRange(chosen.Select(blocker => new Move(Act.Block, blocker, attacker)));
                damage -= chosen.Count > 0 ? match.DamageBy(attacker) : 0;
            }
        }

        return blocks;
    }

    /// <summary>As few blockers as kill the attacker, if it is worth more than those that it takes with it.</summary>
    private static List<Entity> together(Match match, CardInPlay attacker, IEnumerable<Entity> blockers)
    {
        var group = new List<Entity>();
        var needed = attacker.Health;

        foreach (var blocker in blockers.OrderByDescending(match.DamageBy).TakeWhile(_ => needed > 0))
        {
            group.Add(blocker);
            needed -= match.DamageBy(blocker);
        }

        var left = match.DamageBy(attacker.Entity);
        var lost = 0.0;

        foreach (var blocker in group.Select(blocker => match.Find(blocker)!).OrderByDescending(Worth.Of))
        {
            if (blocker.Health <= left)
            {
                left -= blocker.Health;
                lost += Worth.Of(blocker);
            }
        }

        return needed <= 0 && lost < Worth.Of(attacker) && !attacker.HasSecondWind && !attacker.Keywords.Has(Keywords.Quickdraw) ? group : [];
    }
}
