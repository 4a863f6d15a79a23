using System.Globalization;
using System.Text;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.state;

namespace vantrel.server.campaigns.puzzles;

/// <summary>
/// Knows how a match that lasts one turn can end: it tries all that the player can do against all that the enemy can answer. So it proves
/// that there is a way to win, and defends so that no other one wins by luck.
/// </summary>
internal sealed class Solver : matches.computer.IPlayer
{
    /// <summary>So many positions take a second. Who needs more has no puzzle.</summary>
    private const int mostPositions = 60_000;

    private readonly Dictionary<string, bool> known = [];

    /// <summary>How many positions it has looked at.</summary>
    public int Count => known.Count;

    /// <summary>All that can be decided, but for what makes no difference: of cards that are alike only one is played.</summary>
    public static IEnumerable<Answer> AnswersTo(Match match, Decision decision)
    {
        var fighters = decision.Options.Where(static option => option.Act is Act.Attack or Act.Block).ToArray();

        foreach (var moves in groups(fighters, 0, []))
        {
            if (moves.Count > 0 && new Answer(moves) is var fight && decision.Allows(fight))
            {
                yield return fight;
            }
        }

        var tried = new HashSet<string>();

        foreach (var option in decision.Options.Except(fighters))
        {
            foreach (var targets in choices(option.Steps, 0, []))
            {
                var source = option.Act == Act.Play ? $"{match.CardOf(option.Source).Card.Number}" : $"{option.Source}";

                if (tried.Add($"{option.Act} {source} {option.Number} {string.Join(',', targets)}"))
                {
                    yield return new Answer(new Move(option.Act, option.Source, option.Number, targets));
                }
            }
        }

        if (decision.CanPass)
        {
            yield return Answer.Pass;
        }
    }

    /// <summary>Whether the first player wins this turn, whatever the other one does.</summary>
    public bool Wins(Match match)
    {
        if (match.Result is { } result)
        {
            return result.Winner == 0;
        }

        if (match.Active != 0 || match.Phase == Phase.End || known.Count > mostPositions)
        {
            return false;
        }

        var key = keyOf(match);

        if (!known.TryGetValue(key, out var wins))
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            var answers = AnswersTo(match, decision);
            known[key] = wins = decision.Seat == 0 ? answers.Any(answer => WinsAfter(match, answer)) : answers.All(answer => WinsAfter(match, answer));
        }

        return wins;
    }

    /// <summary>The same once whoever has to decide has decided so.</summary>
    public bool WinsAfter(Match match, Answer answer)
    {
        var copy = match.Copy();
        return copy.Answer((match.DecisionOf(0) ?? match.DecisionOf(1)!).Seat, answer) && Wins(copy);
    }

    /// <summary>Defends: whatever keeps the player from winning, or else what they have to answer longest.</summary>
    public Answer Decide(Match match, Decision decision)
    {
        var answers = AnswersTo(match, decision).ToArray();
        return Array.Find(answers, answer => !WinsAfter(match, answer)) ?? answers.MaxBy(static answer => answer.Moves.Count)!;
    }

    /// <summary>All sets of attackers, or of blockers with whom they block.</summary>
    private static IEnumerable<List<Move>> groups(Option[] fighters, int at, List<Move> chosen)
    {
        if (at == fighters.Length)
        {
            yield return chosen;
            yield break;
        }

        var (fighter, targets) = (fighters[at], fighters[at].Steps is [var step] ? step.From.Select(static target => (Entity[])[target]) : [[]]);

        foreach (var target in targets)
        {
            foreach (var group in groups(fighters, at + 1, [.. chosen, new Move(fighter.Act, fighter.Source, target)]))
            {
                yield return group;
            }
        }

        foreach (var group in groups(fighters, at + 1, chosen))
        {
            yield return group;
        }
    }

    private static IEnumerable<Entity[]> choices(IReadOnlyList<TargetStep> steps, int at, Entity[] chosen) => at == steps.Count
        ? [chosen]
        : subsets([.. steps[at].From], steps[at].Count, 0).SelectMany(group => choices(steps, at + 1, [.. chosen, .. group]));

    private static IEnumerable<Entity[]> subsets(Entity[] from, int count, int start)
    {
        if (count == 0)
        {
            yield return [];
            yield break;
        }

        for (var i = start; i < from.Length; i++)
        {
            foreach (var rest in subsets(from, count - 1, i + 1))
            {
                yield return [from[i], .. rest];
            }
        }
    }

    /// <summary>The same for all positions from which the same can follow.</summary>
    private static string keyOf(Match match)
    {
        var key = new StringBuilder(400);
        key.Append(CultureInfo.InvariantCulture, $"{match.Phase}{match.MainPhase}{match.HasAttacked}");

        foreach (var player in match.Players)
        {
            key.Append(
                CultureInfo.InvariantCulture,
                $"|{player.Health},{player.Armor},{player.Power},{player.MaxPower},{player.NextUnitBonus}{player.HasPlayedPower}{player.HasUsedRelicWeapon}{string.Join('.', player.Influence)}");
            key.Append(
                CultureInfo.InvariantCulture,
                $";{string.Join(',', player.Hand.Select(static card => card.Number).Order())};{player.Deck.Count};{string.Join(',', player.Void.Select(static card => card.Number).Order())}");
        }

        foreach (var card in match.InPlay.OrderBy(static card => card.Entity.Number))
        {
            key.Append(
                CultureInfo.InvariantCulture,
                $"/{card.Entity}:{card.Printed.Card.Number}:{card.Strength},{card.Health},{card.MaxHealth},{(int)card.Keywords},{(int)card.Used}");
            key.Append(
                CultureInfo.InvariantCulture,
                $"{card.IsNew}{card.HasAttacked}{card.StunnedTurns}.{card.UsedPlans}.{card.Counted}{card.IsSilenced}{card.Bearer}");
        }

        for (var spell = match.Stack; spell is not null; spell = spell.Below)
        {
            key.Append(
                CultureInfo.InvariantCulture, $"#{spell.Card}o{spell.Owner}{string.Join(',', spell.Chosen.Select(static chosen => chosen.Entity.Number))}");
        }

        if (match.Attack is { } attack)
        {
            key.Append(
                CultureInfo.InvariantCulture,
                $"@{attack.Target}a{string.Join(',', attack.Attackers)}b{string.Join(',', attack.Blocks.Select(static block => $"{block.Blocker}>{block.Attacker}"))}");
            key.Append(CultureInfo.InvariantCulture, $"B{string.Join(',', attack.Blocked)}O{string.Join(',', attack.Order)}");
        }

        if ((match.DecisionOf(0) ?? match.DecisionOf(1)) is { } open)
        {
            key.Append(CultureInfo.InvariantCulture, $"?{open.Seat}{open.Question}.{open.Source}.{open.Amount}.{open.Options.Count}");
        }

        return key.ToString();
    }
}
