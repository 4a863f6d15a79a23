using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;

namespace vantrel.server.campaigns.guided;

/// <summary>An opponent who does one thing whenever they can, so that the player sees it. Otherwise they do as the other one would.</summary>
internal sealed class Habit(IPlayer other, bool attacks, bool blocks) : IPlayer
{
    public Answer Decide(Match match, Decision decision)
    {
        var answer = other.Decide(match, decision);
        var habit = decision.Question switch
        {
            Question.Main when attacks && answer.Moves is not [{ Act: not Act.Attack }, ..] => all(decision, Act.Attack),
            Question.Block when blocks => all(decision, Act.Block),
            _ => answer,
        };
        return habit.Moves.Count > 0 && decision.Allows(habit) ? habit : answer;
    }

    /// <summary>Everybody, and each who blocks stops somebody else as long as there is one.</summary>
    private static Answer all(Decision decision, Act act)
    {
        var moves = new List<Move>();

        foreach (var option in decision.Options.Where(option => option.Act == act))
        {
            if (option.Steps is not [var step])
            {
                moves.Add(new Move(act, option.Source));
            }
            else if (step.From.Cast<Entity?>().FirstOrDefault(target => !moves.Exists(move => move.Targets[0] == target)) is { } free)
            {
                moves.Add(new Move(act, option.Source, free));
            }
        }

        return new Answer(moves);
    }
}
