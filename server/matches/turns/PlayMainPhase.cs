/*
 * Runs the main phase as a loop of question and answer. Do gathers the possible plays and attacks
 * and asks the active player; Answered either moves on to EndTurn or puts the step back and
 * carries out the answer.
 */
using vantrel.server.matches.decisions;
using vantrel.server.matches.fights;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.turns;

/// <summary>Asks again after each thing that the active player does, until they pass.</summary>
internal sealed record PlayMainPhase : Step
{
    public override void Do(Match match)
    {
        match.Enter(Phase.Main, match.HasAttacked ? 2 : 1);
        var options = new List<Option>();
        match.AddPlays(match.Active, fastOnly: false, options);
        var forced = match.AddAttacks(options);
        match.Ask(this, new Decision(match.Active, Question.Main, options) { CanPass = true, MustAttack = forced });
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        if (answer.Moves.Count == 0 && decision.MustAttack.Count == 0)
        {
            match.Do(new EndTurn());
            return;
        }

        // Put back before the move is added, yet it asks again only after that move, so keep this
        // order.
        match.Do(this);

        switch (answer.Moves)
        {
            case []:
                // Passing while units must attack does not end the turn: those units attack, and
                // the question comes again.
                match.Do(new DeclareAttack(decision.MustAttack, IsForced: true));
                break;
            case [{ Act: Act.Play }]:
                match.Play(decision, answer);
                break;
            case [{ Act: Act.Killer or Act.RelicWeapon } move]:
                match.FightAtOnce(move);
                break;
            default:
                match.Do(new DeclareAttack([.. answer.Moves.Select(move => move.Source)]));
                break;
        }
    }
}
