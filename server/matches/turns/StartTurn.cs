using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.turns;

/// <summary>A player's units are ready and healthy again, the power is back, and abilities happen.</summary>
internal sealed record StartTurn(int Seat) : Step
{
    public override void Do(Match match)
    {
        foreach (var card in match.InPlay)
        {
            // A stun ends with its unit's own turn.
            card.StunnedTurns -= card.StunnedTurns > 0 && card.Owner == match.Active ? 1 : 0;
        }

        match.Active = Seat;
        match.Round++;
        match.HasAttacked = false;
        match.Report?.Tell(new TurnBegan(Seat, match.Round));
        match.Enter(Phase.Start);

        foreach (var card in match.InPlay)
        {
            if (card.Owner == Seat && card.IsUnit)
            {
                card.IsNew = card.HasAttacked = false;
                card.Health = card.MaxHealth;
            }
        }

        var player = match.Players[Seat];
        player.Power = player.MaxPower;
        player.HasPlayedPower = player.HasUsedRelicWeapon = false;
        match.SetOff(Trigger.TurnStarts, Seat);
        match.Do(new CarryOutPlans(), new DrawForTurn(), new PlayMainPhase());
    }
}

/// <summary>One plan of each site of the player, the oldest site first.</summary>
internal sealed record CarryOutPlans : Step
{
    public override void Do(Match match) => match.Do(
        [.. match.InPlay.Where(card => card.Owner == match.Active && card.Printed.Plans.Count > 0).Select(site => new ChoosePlan(site.Entity))]);
}

internal sealed record DrawForTurn : Step
{
    public override void Do(Match match)
    {
        // Who begins has the first turn for it.
        if (match.Round > 1)
        {
            match.Draw(match.Active, 1);
        }
    }
}
