using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.turns;

/// <summary>The enemy has the last word, then too many cards are discarded, then all that holds for this turn is over.</summary>
internal sealed record EndTurn : Step
{
    public override void Do(Match match)
    {
        match.Enter(Phase.End);

        if (match.IsOneTurn)
        {
            match.End(1 - match.Active, Ending.TooLate);
            return;
        }

        match.Do(new LastWord(), new DiscardToLimit(), new TurnOver());
    }
}

/// <summary>The enemy may play fast spells, one after the other.</summary>
internal sealed record LastWord : Step
{
    public override void Do(Match match) => match.AskForFastPlays(this, 1 - match.Active);

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        if (answer.Moves.Count > 0)
        {
            match.Do(this);
            match.Play(decision, answer);
        }
    }
}

internal sealed record DiscardToLimit : Step
{
    /// <summary>That a player keeps in hand when their turn ends.</summary>
    public const int MostCards = 10;

    public override void Do(Match match)
    {
        var player = match.Players[match.Active];

        if (player.Hand.Count > MostCards)
        {
            var cards = new TargetStep([.. player.Hand], player.Hand.Count - MostCards);
            match.Ask(this, new Decision(player.Seat, Question.Discard, [new Option(Act.Choose, player.Entity, cards)]));
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer) => match.Discard(decision.Seat, answer.Moves[0].Targets);
}

internal sealed record TurnOver : Step
{
    public override void Do(Match match)
    {
        foreach (var card in match.InPlay)
        {
            card.GiftsThisTurn = default;
        }

        match.Do(new StartTurn(1 - match.Active));
    }
}
