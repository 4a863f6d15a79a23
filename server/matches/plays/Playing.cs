/*
 * Offers the cards in a player's hand that can be paid for and have the targets they need, and
 * carries out the chosen one. AddPlays builds the options, and AskForFastPlays puts the fast ones
 * to a player, who may pass. Play acts on the first move of the answer without checking cost or
 * targets again, so the answer must come from options that still hold. From there power cards go
 * to playPower, spells onto the stack to await answers, and other cards into play through Arrive.
 */
using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.plays;

/// <summary>Which cards can be played from the hand, and what playing them does.</summary>
internal static class Playing
{
    private static readonly Selection unitOfYours = new(Things.Units, Side.Yours);
    private static readonly Selection enemyUnit = new(Things.Units, Side.Enemy);

    /// <param name="fastOnly">Whether it isn't the player's main phase.</param>
    public static void AddPlays(this Match match, int seat, bool fastOnly, List<Option> options)
    {
        var player = match.Players[seat];

        foreach (var card in player.Hand)
        {
            var printed = match.CardOf(card);

            // No list from targetsOf rules the card out, while an empty list is a play without
            // choices and passes this pattern.
            if ((!fastOnly || printed.Card.IsFast) && canPay(player, printed) && targetsOf(match, seat, card, printed) is { } steps)
            {
                options.Add(new Option(Act.Play, card, 0, steps));
            }
        }
    }

    /// <summary>Asks for fast cards, unless the player can play none.</summary>
    /// <returns>Whether the player is asked.</returns>
    public static bool AskForFastPlays(this Match match, Step asking, int seat)
    {
        var options = new List<Option>();
        match.AddPlays(seat, fastOnly: true, options);

        if (options.Count == 0)
        {
            // AnswerSpells takes this as the sign to let the newest spell take effect at once.
            return false;
        }

        match.Ask(asking, new Decision(seat, Question.Response, options) { CanPass = true });
        return true;
    }

    public static void Play(this Match match, Decision decision, Answer answer)
    {
        var seat = decision.Seat;
        var move = answer.Moves[0];
        var player = match.Players[seat];
        var card = move.Source;
        var printed = match.CardOf(card);
        match.Report?.Tell(new Play(seat, card, move.Targets));

        if (printed.Kind == CardKind.Power)
        {
            playPower(match, player, card, printed);
        }
        else
        {
            // Only power is spent. Influence is a threshold that canPay checks and nothing here
            // lowers.
            player.Power -= player.CostOf(printed);

            if (printed.IsSpell)
            {
                player.Hand.Remove(card);
                // Each spell holds the one below it, so the stack is a chain with the newest
                // first. AnswerSpells reads the newest from here, so this must be set before that
                // step runs.
                match.Stack = new Spell(card, seat, [.. CarryOut.Choices(decision, move)], match.Stack);
                match.Report?.Tell(new Moved(card, seat, Place.Hand, Place.Stack));
                match.SetOff(Trigger.SpellPlayed, seat);
                match.Do(new AnswerSpells());
            }
            else if (printed.Kind == CardKind.Curse && Aegis.Holds(match, match.Find(move.Targets[0])!, seat))
            {
                // The curse has been paid for but never arrives. PutIntoVoid takes it out of the
                // hand itself.
                match.PutIntoVoid(card, seat, Place.Hand);
            }
            else
            {
                player.Hand.Remove(card);
                match.Arrive(card, seat, Place.Hand, bearerOf(printed, player, move));
            }
        }

        match.Report?.Tell(Over.Instance);
    }

    /// <summary>
    /// Weapons and curses are offered only with a target step, so they have a first target. Relics
    /// are carried by the player's own entity.
    /// </summary>
    private static Entity bearerOf(Printed card, Player player, Move move) => card.Kind switch
    {
        CardKind.Weapon or CardKind.Curse => move.Targets[0],
        CardKind.Relic or CardKind.RelicWeapon => player.Entity,
        _ => Entity.None,
    };

    /// <summary>
    /// Power cards cost nothing but need HasPlayedPower to be unset. A card that costs 3 is refused
    /// at 2 power, however much influence there is.
    /// </summary>
    private static bool canPay(Player player, Printed card) => card.Kind == CardKind.Power
        ? !player.HasPlayedPower
        : player.CostOf(card) <= player.Power && player.HasInfluenceFor(card);

    /// <summary>What has to be chosen with the play, or nothing if the card can't be played.</summary>
    private static List<TargetStep>? targetsOf(Match match, int seat, Entity card, Printed printed)
    {
        switch (printed.Kind)
        {
            case CardKind.Weapon or CardKind.Curse:
                var units = match.Select(printed.Kind == CardKind.Weapon ? unitOfYours : enemyUnit, seat, card);
                return units.Count > 0 ? [new TargetStep(units)] : null;
            case CardKind.Spell:
                var text = printed.Lines[0];
                return text.CanDoSomething(match, new Deed(card, seat, text) { IsSpell = true }) ? choicesIn(match, seat, card, text) : null;
            default:
                return [];
        }
    }

    /// <summary>What lies in the void is chosen later, and what has no legal target is left out.</summary>
    private static List<TargetStep> choicesIn(Match match, int seat, Entity card, Line text)
    {
        var steps = new List<TargetStep>();

        for (var i = 0; i < text.Clauses.Count; i++)
        {
            var clause = text.Clauses[i];

            for (var j = 0; j < clause.Targets.Count; j++)
            {
                if (clause.Targets[j] is { Pick: Pick.Choice, Of.Zone: Zone.Play } target
                    && match.Select(target.Of, seat, card) is { Count: > 0 } from)
                {
                    // Skipped targets leave no gap in the list, so the first step may belong to
                    // clause 1. The step therefore carries both indexes itself.
                    steps.Add(new TargetStep(from) { Effect = clause.Effect, Clause = i, Target = j });
                }
            }
        }

        return steps;
    }

    private static void playPower(Match match, Player player, Entity card, Printed printed)
    {
        player.HasPlayedPower = true;
        player.Hand.Remove(card);
        player.PowerCards.Add(card);
        match.Report?.Tell(new Moved(card, player.Seat, Place.Hand, Place.Power));
        // This grows even with Dormant: 2 power of 2 becomes 3 of 3, or 2 of 3 with Dormant.
        player.MaxPower++;

        // With Dormant it comes with the next turn.
        player.Power += printed.Keywords.Has(Keywords.Dormant) ? 0 : 1;

        foreach (var color in printed.Card.Influence)
        {
            match.GainInfluence(player.Seat, color);
        }

        // Power cards don't pass through Arrive, which sets off Trigger.Played for other cards.
        match.SetOffPlayed(card, player.Seat);
    }
}
