using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.effects;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.matches.turns;

namespace vantrel.server.matches.offers;

/// <summary>Puts decisions into the messages in which clients are asked for them.</summary>
internal sealed class Offers(Match match, Telling telling)
{
    private readonly Knowledge known = telling.Knowledge;

    public SelectionMessage For(Decision decision) => decision.Question switch
    {
        Question.Redraw => new MulliganChoiceRequired(decision.Amount, Opening.MostRedraws, Opening.CardsAfter(decision.Amount))
        {
            Prompt = Prompts.Of(decision.Question),
        },
        Question.Main or Question.Block or Question.Response => actions(decision),
        Question.Plan => plans(decision),
        Question.Color => new RuneCustomChoiceRequired(
            "None", [.. decision.Options.Select(option => new Prompt(((Color)option.Number).ToString()))], id(decision.Source, decision), "Rune")
            {
                Prompt = Prompts.Of(decision.Question),
            },
        Question.GiveUp => giveUp(decision),
        _ => new SelectionWithTargetsRequired(
            new() { [id(decision.Source, decision)] = steps(decision, decision.Options[0]) },
            Forced: decision.Attackers.Count == 0,
            decision.Question.ToString(),
            IgnoreFirst: true,
            parameters(),
            id(decision.Source, decision))
            {
                Prompt = Prompts.Of(decision.Question),
            },
    };

    /// <summary>Several attackers or blockers, once the player has begun with one.</summary>
    public MultipleSelectionWithTargetsRequired ForAllFighters(Decision decision)
    {
        var act = decision.Question == Question.Main ? Act.Attack : Act.Block;
        var prompt = act == Act.Attack ? Prompts.Attack : Prompts.Block;
        return new MultipleSelectionWithTargetsRequired(
            [.. decision.MustAttack.Select(known.IDOf)],
            [.. mustBeBlocked(decision).Select(known.IDOf)],
            decision.Options.Where(option => option.Act == act).ToDictionary(
                option => known.IDOf(option.Source),
                option => new MultipleTargetInformation(prompt, [.. targetsOf(decision, option).Select(known.IDOf).Select(id => new TargetInfo(id))], 1)),
            Forced: false)
        {
            Prompt = prompt,
        };
    }

    /// <summary>Whom a unit can fight. Attackers all attack the enemy player at first.</summary>
    private static IReadOnlyList<Entity> targetsOf(Decision decision, Option option) =>
        option.Act == Act.Attack ? [Entity.Player(1 - decision.Seat)] : option.Steps[0].From;

    /// <summary>
    /// Clients want all of these to be blocked, or every unit that can to block another one of them. Where that asks for too much, they
    /// are told only of some that can be blocked together.
    /// </summary>
    private static IEnumerable<Entity> mustBeBlocked(Decision decision)
    {
        var blockers = decision.Options.Where(option => option.Act == Act.Block && option.Steps[0].From.Any(decision.Taunting.Contains)).ToArray();
        Entity[] taunting = [.. decision.Taunting.Where(attacker => blockers.Any(blocker => blocker.Steps[0].From.Contains(attacker)))];
        var together = decision.LeastBlocks.Select(move => move.Targets[0]);
        return decision.LeastBlocks.Count == Math.Min(taunting.Length, blockers.Length) ? taunting : together;
    }

    private SelectionWithTargetsAndActionsRequired actions(Decision decision)
    {
        var gains = new Gains(match, decision);
        TargetsAndActions[] offered =
        [
            .. decision.Options.Select(option => new TargetsAndActions(known.IDOf(option.Source), actionOf(option, gains), steps(decision, option))),
        ];
        return new SelectionWithTargetsAndActionsRequired(
            offered,
            [.. decision.Options.GroupBy(option => option.Source)
                .Select(options => (object[])[known.IDOf(options.Key), preferenceFor(decision, options, gains)])],
            decision.Question == Question.Main ? "MainPhase" : decision.Question.ToString(),
            parameters(offered))
        {
            Prompt = Prompts.Of(decision.Question),

            // Taunting attackers have to be blocked.
            Forced = !decision.CanPass,
        };
    }

    /// <summary>Players are warned before a unit fights somebody only to die.</summary>
    private SelectableAction actionOf(Option option, Gains gains) => new(
        telling.GameID,
        Actions.Of(option),
        option.Act.ToString(),
        option.Act == Act.Play ? "Play" : "Ability",
        option.Act == Act.Killer && gains.Best(option).Gain < 0 ? "Negative" : "Optimal");

    /// <summary>Clients pass by themselves as a turn ends, and in their own the player sees which cards would only harm them.</summary>
    private string preferenceFor(Decision decision, IGrouping<Entity, Option> options, Gains gains)
    {
        var isHarmful = decision.Question == Question.Main && options.All(option => option.Act == Act.Play && gains.Best(option).Gain < 0);
        return decision.MustAttack.Contains(options.Key) ? "ForcedAttacker"
            : match.IsTurnEnding || isHarmful ? "Suboptimal"
            : "Optimal";
    }

    private TargetInformation[] steps(Decision decision, Option option)
    {
        if (option.Act == Act.Attack)
        {
            return [step(decision, option, new TargetStep(targetsOf(decision, option)))];
        }

        var steps = option.Steps.Select(one => step(decision, option, one)).ToList();

        if (option.Act == Act.Play && match.CardOf(option.Source) is { IsSpell: true } spell)
        {
            steps.AddRange(hitByAll(decision, option, spell.Lines[0]));
        }

        return [.. steps];
    }

    private TargetInformation step(Decision decision, Option option, TargetStep step) => new(
        Selected: true, promptOf(decision, option, step) ?? Prompts.Of(decision.Question, option, step.Count), [.. step.From.Select(known.IDOf)], step.Count,
        Forced: true, hints(decision, option, step));

    /// <summary>The sentence on the card for which a target is chosen, with its numbers as they are now. None if it counts something.</summary>
    private Prompt? promptOf(Decision decision, Option option, TargetStep step)
    {
        if (step.Effect is not { } effect)
        {
            return null;
        }

        var printed = match.CardOf(option.Source);
        var line = printed.Card.Abilities.ToList().FindIndex(ability => ability.Effects.Contains(effect));

        if (line < 0 || printed.Counted[line] is not null)
        {
            return null;
        }

        var more = printed.IsSpell ? match.Players[decision.Seat].MoreSpellDamage : 0;
        var ability = printed.Card.Abilities[line];
        var sentence = ability.SentenceOf[ability.Effects.ToList().IndexOf(effect)] + 1;
        var damages = ability.Effects.OfType<Effect.Damage>().Select(damage => damage.Amount.Number).Zip(CardAttributes.DamageAmounts);
        return new Prompt(
            ability.Sentences.Count > 1 ? TextKeys.RulesOf(printed.Card.Number, line + 1, sentence) : TextKeys.RulesOf(printed.Card.Number, line + 1), new()
            {
                ["numberMap"] = damages.ToDictionary(damage => LiveText.DamageMark(damage.Second, damage.First), damage => damage.First + more),
            });
    }

    /// <summary>Whom a spell hits in any case, so that clients can show it beforehand.</summary>
    private IEnumerable<TargetInformation> hitByAll(Decision decision, Option option, state.Line text)
    {
        foreach (var clause in text.Clauses)
        {
            foreach (var target in clause.Targets.Where(target => target is { Pick: Pick.Each, Of.Zone: Zone.Play }))
            {
                var step = new TargetStep(match.Select(target.Of, decision.Seat, option.Source)) { Effect = clause.Effect };
                yield return this.step(decision, option, step) with { Selected = false };
            }
        }
    }

    /// <summary>
    /// Nobody wants to harm their own, or to help the enemy, unless the card is about them alone. Nor is there a point in what changes nothing, such
    /// as stunning a unit with Endurance, or costs an enemy unit no more than its Aegis.
    /// </summary>
    private Dictionary<string, Guid[]> hints(Decision decision, Option option, TargetStep step)
    {
        return step.From.GroupBy(strengthOf, known.IDOf).ToDictionary(group => group.Key, group => group.ToArray());

        string strengthOf(Entity target) =>
            isUnwanted(target) ? "Negative"
            : isProtected(target) ? "Weak"
            : step.Effect is { } effect && match.Find(target) is { } card && EffectRule.For(effect).IsLostOn(match, card) && isAll(effect) ? "Weak"
            : "Strong";

        bool isProtected(Entity target) =>
            (step.Effect is not null || (option.Act == Act.Play && match.CardOf(option.Source).Kind == CardKind.Curse))
            && match.Find(target) is { } card && card.Owner != decision.Seat && card.CanUse(Keywords.Aegis);

        // What happens to the same one afterwards can be reason enough.
        bool isAll(Effect effect) => match.CardOf(option.Source).Card.Abilities.First(ability => ability.Effects.Contains(effect)).Effects
            .SelectMany(static one => EffectRule.For(one).TargetsOf(one)).All(static target => target.Pick != Pick.It);

        bool isUnwanted(Entity target) =>
            step.Effect is { } effect
            && EffectRule.For(effect).TargetsOf(effect)[step.Target].Of is { Side: Side.Both, Zone: Zone.Play }
            && Spectacle.IsHarm(effect) == (ownerOf(target) == decision.Seat);
    }

    private int? ownerOf(Entity entity) => entity.IsPlayer ? entity.Seat : match.Find(entity)?.Owner;

    /// <summary>A site's plans are cards that nobody has.</summary>
    private CustomChoiceWithTargetsRequired plans(Decision decision)
    {
        var site = match.CardOf(decision.Source);
        var plans = CardDefinition.PlansOf(site.Card).ToArray();
        var open = decision.Options.Select(static option => option.Number).ToArray();

        // Those that have to wait are seen too, after the others, so that these keep their numbers.
        int[] all = [.. open, .. Enumerable.Range(0, plans.Length).Where(plan => !open.Contains(plan) && !match.Find(decision.Source)!.HasUsed(plan))];
        return new(
            Forced: true,
            IgnoreFirst: false,
            "Card",
            [.. all.Select(plan => shown(new CardDefinition(plans[plan], site.All.Set)))],
            [.. all.Select(_ => Array.Empty<TargetInformation>())],
            [.. all.Select(plan => open.Contains(plan) ? "Optimal" : "Unselectable")],
            known.IDOf(decision.Source),
            parameters())
        {
            Prompt = Prompts.Of(decision.Question),
        };

        SerializedEntity shown(CardDefinition plan)
        {
            var id = Guid.NewGuid();
            var owner = known.Players[decision.Seat].AccountID;
            return Knowledge.DescribePrinted(plan, id, known.IDOf(Area.RemoveFromGamePile, decision.Seat), owner);
        }
    }

    private CustomChoiceWithTargetsRequired giveUp(Decision decision)
    {
        var latest = decision.Source;
        return new(
            Forced: true,
            IgnoreFirst: true,
            "OverflowUnitSacrifice",
            [known.Describe(match, latest, decision.Seat, known.IDOf(Area.Field, decision.Seat))],
            [steps(decision, decision.Options[0])],
            ["Optimal"],
            known.IDOf(latest),
            parameters())
        {
            Prompt = Prompts.Of(decision.Question),
        };
    }

    /// <param name="offered">What can be done, where it is more than one thing.</param>
    private Dictionary<string, object> parameters(params TargetsAndActions[] offered)
    {
        var parameters = new Dictionary<string, object>
        {
            ["StackEmpty"] = match.Stack is null,

            // Then clients show first what was told before.
            ["AnimationBlocked"] = telling.HasNews,
        };
        var predicted = offered
            .Select(static one => new PredictedTargets(
                one.EntityID, one.SelectableAction.ActionID,
                [.. one.TargetInfoList.Index().Where(static step => !step.Item.Selected).Select(static step => step.Index)]))
            .Where(static spell => spell.TargetIndices.Length > 0)
            .ToArray();

        if (predicted.Length > 0)
        {
            parameters["PredictiveTargets"] = predicted;
        }

        return parameters;
    }

    /// <summary>What an ability is about can be a choice though its card is gone; then the player is asked for themselves.</summary>
    private Guid id(Entity source, Decision decision) => known.IDOf(known.Knows(source) ? source : Entity.Player(decision.Seat));

    private sealed record PredictedTargets(Guid Source, Guid AbilityID, int[] TargetIndices);
}
