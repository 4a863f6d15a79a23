using vantrel.server.matches.decisions;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.fights;

/// <summary>Before damage is dealt, both players may play fast spells in turn, until both pass in a row.</summary>
/// <param name="Passes">How many have passed since the last spell.</param>
internal sealed record AnswerBlocks(int Seat, int Passes) : Step
{
    public override void Do(Match match)
    {
        if (match.Attack!.Attackers.Count == 0 || Passes == 2)
        {
            return;
        }

        match.Enter(Phase.BeforeFight);

        if (!match.AskForFastPlays(this, Seat))
        {
            match.Do(new AnswerBlocks(1 - Seat, Passes + 1));
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        match.Do(new AnswerBlocks(1 - Seat, answer.Moves.Count == 0 ? Passes + 1 : 0));

        if (answer.Moves.Count > 0)
        {
            match.Play(decision, answer);
        }
    }
}
