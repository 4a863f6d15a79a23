/*
 * Rates each option of a decision by a quick estimate in the unit of Worth, where more is better
 * for the player who decides. Best and Good are the ways in: both add what an option brings of
 * itself (ofItself) to what its targets bring (of), while a fight between two is left to Duels.
 * Card texts are taken apart clause by clause, and each effect ends in ofAll or in the of that
 * takes an effect. Attacks and blocks are not rated here, so callers skip those options.
 */
using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.effects;
using vantrel.server.matches.fights;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>What a player gains by doing something, as far as they see it without trying: about as much as things are worth.</summary>
internal sealed class Gains(Match match, Decision decision)
{
    /// <summary>As long as the enemy keeps more health, spells that hurt them are better kept for units.</summary>
    private const int farFromDeath = 10;

    /// <summary>
    /// Stands for harm that doesn't finish anything: a factor on spell damage to an enemy who stays
    /// above farFromDeath, and the whole worth of damage that a unit survives.
    /// </summary>
    private const double forScratch = 0.3;

    /// <summary>That a player wants to keep in the deck: who has none left loses.</summary>
    private const int fewestCards = 3;

    private readonly int seat = decision.Seat;

    /// <summary>All that does some good, also where it does less than elsewhere.</summary>
    public IEnumerable<Move> Good => decision.Options.Where(option => option.Act is not (Act.Attack or Act.Block)).SelectMany(option => option.Steps switch
    {
        [{ Count: 1 } step] => goodTargets(option, step).Select(target => new Move(option.Act, option.Source, option.Number, [target])),
        _ => Best(option) is { Gain: > 0 } best ? [best.Move] : [],
    });

    /// <summary>The option with the targets that seem best.</summary>
    public (Move Move, double Gain) Best(Option option)
    {
        // Pairs are rated together, since the worth of one fighter depends on whom it meets. Both
        // steps need somebody to choose from: MaxBy throws on an empty sequence of tuples.
        if (option.Steps is [{ Effect: Effect.Fight } mine, var theirs])
        {
            return mine.From.SelectMany(_ => theirs.From, (one, other) => (Move: new Move(option.Act, option.Source, one, other), Gain: ofFight(one, other)))
                .MaxBy(static fight => fight.Gain);
        }

        var targets = new List<Entity>();
        // Counted once, however many targets follow.
        var gain = ofItself(option);

        foreach (var step in option.Steps)
        {
            // Takes the best Count targets even if their gain is negative, because the option
            // needs them. Targets are added step by step, and Possibilities relies on that order
            // when it swaps one of them.
            foreach (var (target, more) in step.From
                .Select(target => (Target: target, Gain: of(option, step, target)))
                .OrderByDescending(one => one.Gain)
                .Take(step.Count))
            {
                targets.Add(target);
                gain += more;
            }
        }

        return (new Move(option.Act, option.Source, option.Number, targets), gain);
    }

    /// <summary>Whatever else a card does, nobody harms their own with it or wastes it on whom it doesn't touch, as long as anybody else is there.</summary>
    private IEnumerable<Entity> goodTargets(Option option, TargetStep step)
    {
        var gain = ofItself(option);
        var gains = step.From.Select(target => (Target: target, Gain: of(option, step, target))).ToArray();
        // The best target stays in even when it does harm, provided the whole still gains. If the
        // card itself brings 5 and the targets -2 and -4, only the first is kept; with 3, 0 and -2
        // and nothing from the card, only the 3. An empty step would make Max throw.
        var most = gains.Max(static one => one.Gain);
        return gains.Where(one => (one.Gain > 0 || one.Gain == most) && gain + one.Gain > 0).Select(static one => one.Target);
    }

    /// <summary>
    /// For a color, counts the cards in hand that ask for more of it than the player has. Acts that
    /// fall through to 0 are judged by their targets alone.
    /// </summary>
    private double ofItself(Option option) => option.Act switch
    {
        Act.Play => ofPlaying(option.Source),
        Act.Plan => ofText(option.Source, match.CardOf(option.Source).Plans[option.Number]),
        Act.Color => match.Players[seat].Hand.Count(card => match.CardOf(card).Influence[option.Number] > match.Players[seat].Influence[option.Number]),
        _ => 0,
    };

    /// <summary>
    /// The order of the cases matters: an attachment is rated by its bearer before any effect is
    /// looked at, and the question only decides when no effect is given. Discarding and giving up
    /// count as losses, so of cards worth 2 and 5 the first wins with -2 against -5. When damage is
    /// divided, a target counts only if the whole amount would kill it.
    /// </summary>
    private double of(Option option, TargetStep step, Entity target) => (option.Act, decision.Question) switch
    {
        (Act.Play, _) when match.CardOf(option.Source) is { IsAttachment: true } attachment => ofAttaching(attachment, match.Find(target)!),
        (Act.Killer or Act.RelicWeapon, _) => target.IsPlayer ? match.DamageBy(option.Source) : Duels.GainOf(match, option.Source, target),
        _ when step.Effect is { } effect && match.CardOf(option.Source) is var card =>
            of(effect, new Deed(option.Source, seat, card.Lines[0]) { IsSpell = card.IsSpell }, target),
        (_, Question.AttackTarget) => target.IsPlayer ? 1 : 0,
        (_, Question.Discard) => -Worth.Of(match.Players[seat], match.CardOf(target)),
        (_, Question.GiveUp) => -Worth.Of(match.Find(target)!),
        (_, Question.DamageBreakdown) => match.DamageToKill(option.Source, target) <= decision.Amount ? Worth.Of(match.Find(target)!) : 0,
        _ => 0,
    };

    private double ofPlaying(Entity card)
    {
        var printed = match.CardOf(card);
        var player = match.Players[seat];
        // Power gets Worth.Victory, which puts it ahead of other cards, and one more for each card
        // in hand that it brings closer, to tell powers apart. Weapons and curses get 0 because
        // ofAttaching rates them with their target. A relic weapon is charged with the one it
        // replaces, units and sites with what must leave a full board.
        return printed.Kind switch
        {
            CardKind.Power => Worth.Victory
                + player.Hand.Count(other => !player.HasInfluenceFor(match.CardOf(other)) && lacks(player, match.CardOf(other), printed)),
            CardKind.Spell => ofText(card, printed.Lines[0], isSpell: true),
            CardKind.Weapon or CardKind.Curse => 0,
            CardKind.Relic => 2 * printed.Card.Cost,
            CardKind.RelicWeapon => printed.Card.Strength + printed.Card.Health - (match.RelicWeaponOf(seat) is { } old ? Worth.Of(old) : 0),
            CardKind.Site => 2 * printed.Card.Cost - lostForRoom(),
            _ => printed.Card.Strength + printed.Card.Health + Worth.Of(printed.Keywords, printed.Card.Strength) + Worth.OfText(printed) - lostForRoom()
                + printed.Lines.Where(line => line.When == Trigger.Played).Sum(line => ofText(card, line)),
        };
    }

    /// <summary>With a full board, something has to go for each unit that comes.</summary>
    private double lostForRoom() =>
        match.HasRoom(seat) ? 0 : match.InPlay.Where(card => card.Owner == seat && !card.Printed.IsAttachment).Min(Worth.Of);

    /// <summary>Which card in play a spell is about is chosen with it, all else only later.</summary>
    private double ofText(Entity card, Line text, bool isSpell = false)
    {
        var deed = new Deed(card, seat, text) { IsSpell = isSpell };
        // Targets in play that a spell chooses are left out, or they would count twice: they are
        // steps of the option already. For other choices the best candidate counts, and 0 if there
        // is none, where Max alone would throw.
        return text.Clauses.Sum(clause => ofAll(clause, deed) + clause.Targets
            .Where(target => target.Pick == Pick.Choice && !(isSpell && target.Of.Zone == Zone.Play))
            .Sum(target => match.Select(target.Of, seat, card).Select(one => of(clause.Effect, deed, one)).DefaultIfEmpty().Max()));
    }

    /// <summary>
    /// One color that helps is enough, even if the card stays out of reach. Where a card needs 2 of
    /// a color, the player has 1 and the power gives 1 of it, this is true; if the power gives only
    /// colors already sufficient, it is false.
    /// </summary>
    private static bool lacks(Player player, Printed card, Printed power) =>
        power.Influence.Index().Any(color => color.Item > 0 && player.Influence[color.Index] < card.Influence[color.Index]);

    private static double ofAttaching(Printed card, CardInPlay to)
    {
        // Keywords are rated at the bearer's strength, as it is the bearer who uses them. A bearer
        // that is ready adds a tenth of its own worth. A curse has its sign turned, so one of
        // -2/-1 without keywords gains 3, or the bearer's whole worth if its health is 1.
        var worth = card.Card.Strength + card.Card.Health + Worth.Of(card.Keywords, to.Strength);
        return card.Kind != CardKind.Curse ? worth + (to.IsExerted || to.IsStunned ? 0 : 0.1 * Worth.Of(to))
            : to.CanUse(Keywords.Aegis) ? 0
            : to.Health + card.Card.Health <= 0 ? Worth.Of(to)
            : -worth;
    }

    /// <summary>What an effect does without being told to whom.</summary>
    private double ofAll(Clause clause, Deed deed)
    {
        var player = match.Players[seat];
        // Drawing must leave more than fewestCards in the deck: with 6 cards left, drawing 2 is
        // worth 5, with 5 left it rates as a lost match. Discards count only up to the cards the
        // enemy holds. Other effects are summed over whatever in play they touch without a choice,
        // own cards included.
        return clause.Effect switch
        {
            Effect.Draw draw => match.Count(draw.Cards, deed) is var cards && player.Deck.Count > cards + fewestCards ? 2.5 * cards : -Worth.Victory,
            Effect.DrawOnly => 2.5,
            Effect.EnemyDiscards discards => 2 * Math.Min(discards.Cards, match.Players[1 - seat].Hand.Count),
            Effect.PlayTokens tokens when match.CardOf(deed.Source).All[tokens.Token].Card is var token => tokens.Count * (token.Strength + token.Health),
            Effect.Gain { Resource: Resource.PermanentPower } => 3,
            Effect.Gain gain => Worth.OfHealth(player.Health + match.Count(gain.Amount, deed)) - Worth.OfHealth(player.Health),
            _ => clause.Targets.Where(target => target is { Pick: Pick.Each, Of.Zone: Zone.Play })
                .SelectMany(target => match.Select(target.Of, seat, deed.This))
                .Sum(target => of(clause.Effect, deed, target)),
        };
    }

    /// <summary>Of having two fight by a spell: neither can be chosen without the other.</summary>
    private double ofFight(Entity mine, Entity theirs) =>
        match.Find(theirs)!.CanUse(Keywords.Aegis) ? 0 : Duels.GainOf(match, mine, theirs, isAttack: false);

    private double of(Effect effect, Deed deed, Entity target)
    {
        if (target.IsPlayer)
        {
            // Only damage counts against a player. A spell for 3 on an enemy with 20 health leaves
            // 17 and is worth 0.3 of the loss; at 13 it leaves 10, which is no longer above
            // farFromDeath, and counts in full.
            var amount = effect is Effect.Damage damage ? amountOf(damage, deed) : 0;
            var loss = Worth.OfDamage(match, target.Seat, amount);
            return target.Seat == seat ? -loss : deed.IsSpell && match.Players[target.Seat].Health - amount > farFromDeath ? forScratch * loss : loss;
        }

        if (match.Find(target) is not { } card)
        {
            // It comes out of the void or the market.
            return match.CardOf(target).Card.Cost;
        }

        var worth = Worth.Of(card);
        // Harm is positive when the card suffers, whoever owns it. A gift that takes the last
        // health counts as a kill, so that case comes before the other gifts. A gift of +2/+1 is a
        // harm of -3, or -0.9 for one turn, and keywords the card already has add nothing.
        var harm = effect switch
        {
            _ when EffectRule.For(effect).IsLostOn(match, card) => 0,
            Effect.Damage damage => amountOf(damage, deed) >= card.Health && !card.HasSecondWind ? worth : forScratch,
            Effect.Kill => worth,
            Effect.TurnInto => worth - 2,
            Effect.Return => card.Printed.IsToken ? worth : worth / 2,
            Effect.Silence => worth - card.Printed.Card.Strength - card.Printed.Card.Health,
            Effect.Stun => card.Strength / 2.0,
            Effect.Ready => card.IsExerted ? -card.Strength / 2.0 : 0,
            Effect.Give { Gift: var gift } when card.Health + gift.Health <= 0 => worth,
            Effect.Give { Gift: var gift } give =>
                -(gift.Strength + gift.Health + Worth.Of(gift.Keywords.Together() & ~card.Keywords, card.Strength)) * (give.ThisTurnOnly ? 0.3 : 1),
            Effect.GiveOneOf give => -give.Keywords.Average(one => Worth.Of(new[] { one }.Together() & ~card.Keywords, card.Strength)),
            _ => 0,
        };
        // Turns the sign for own cards. Against Aegis a harm of 5 becomes 0, but help for the
        // enemy, such as -3, still counts against the move.
        return card.Owner == seat ? -harm : match.Find(target)!.CanUse(Keywords.Aegis) ? Math.Min(harm, 0) : harm;
    }

    /// <summary>
    /// Only spells get the bonus: a count of 2 with a bonus of 1 makes 3 for a spell and 2 for
    /// anything else.
    /// </summary>
    private int amountOf(Effect.Damage damage, Deed deed) =>
        match.Count(damage.Amount, deed) + (deed.IsSpell ? match.Players[seat].MoreSpellDamage : 0);
}
