/*
 * Turns the state of a match into the attributes that a client is sent. Playmat, Player, Card and
 * Ability each build a new list from what the match holds at the time of the call, and keep
 * nothing between calls. Cards in play are read from the match, and those elsewhere fall back to
 * their print. Knowledge gives the identifiers by which this client knows players and cards.
 * Changed numbers pass through raised and sets of states through statusesOf, so that they have the
 * same form everywhere.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.offers;
using vantrel.server.matches.state;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>What clients see of players and cards at the moment: all that can change in a match, as attributes.</summary>
internal static class Described
{
    /// <summary>
    /// Inclusive: a player at 5 health darkens the playmat, one at 6 doesn't. One such player is
    /// enough, whichever side it is.
    /// </summary>
    private const int littleHealth = 5;

    /// <summary>
    /// A status can hold several of these at once, and the names are sent in the order of this
    /// table. One that is missing here is not told to clients.
    /// </summary>
    private static readonly (Status Status, string Name)[] statuses =
    [
        (Status.Exerted, "Exerted"),
        (Status.Dizzy, "Dizzy"),
        (Status.Stunned, "Stunned"),
        (Status.StunnedFading, "StunnedFading"),
        (Status.Revenged, "Revenged"),
        (Status.Aegis, "Aegis"),
        (Status.Killer, "Killer"),
        (Status.SecondWind, "BattleSkillF"),
    ];

    /// <summary>
    /// The number of the main phase is at least 1 even while the match still has 0, and a phase
    /// without a name of its own here is told as the end phase.
    /// </summary>
    public static List<GameAttribute> Playmat(Match match) =>
    [
        new(MatchAttributes.RoundNumber, match.Round),
        new(MatchAttributes.MainPhaseNumber, Math.Max(1, match.MainPhase)),
        new(MatchAttributes.Phase, match.Phase switch
        {
            Phase.Opening => "StartGame",
            Phase.Start => "StartPhase",
            Phase.Main => "MainPhase",
            Phase.Block => "BlockPhase",
            Phase.BeforeFight => "PreFightStack",
            Phase.Fight => "FightPhase",
            _ => "EndPhase",
        }),

        // The next blow may be the last one.
        new(MatchAttributes.PlaymatAmbience, match.Players.Any(player => Look.At(match, player).Health <= littleHealth) ? new[] { "Nightfall" } : []),
    ];

    public static List<GameAttribute> Player(Match match, Knowledge known, int seat)
    {
        var player = match.Players[seat];
        var look = Look.At(match, player);
        var weapon = match.RelicWeaponOf(seat);
        // Influence is kept as a count for each colour but sent as a list of colours: counts of 2,
        // 0 and 1 become the first colour twice and the third once.
        List<GameAttribute> attributes =
        [
            new(CardAttributes.Health, look.Health),
            new(CardAttributes.Strength, look.Strength),
            new(CardAttributes.Armor, look.Armor),
            new(MatchAttributes.Power, player.Power),
            new(MatchAttributes.MaxPower, player.MaxPower),
            new(MatchAttributes.Influence, player.Influence.Index().SelectMany(color => Enumerable.Repeat((Color)color.Index, color.Item)).ToArray()),
            statusesOf(look.Status),
        ];

        // IDOf is asked only for a weapon that this client knows. Both actions lead to the same
        // card, whether the target is a unit or a player.
        if (weapon is not null && known.Knows(weapon.Entity))
        {
            var id = known.IDOf(weapon.Entity);
            attributes.Add(new(MatchAttributes.RelicsOfActions, new Dictionary<Guid, Guid>
            {
                [Actions.RelicOnUnits] = id,
                [Actions.RelicOnPlayer] = id,
            }));
        }

        // Only while this player has damage to divide: the amount is that of the open decision,
        // and without one the attribute is left out.
        if (match.DecisionOf(seat) is { Question: Question.DamageBreakdown, Amount: var left })
        {
            attributes.Add(new(MatchAttributes.AttackerAmount, left));
        }

        return attributes;
    }

    /// <summary>What never changes about a player.</summary>
    public static IEnumerable<GameAttribute> Player(Participant player)
    {
        // This runs only while the result is enumerated, and anew each time. What a participant
        // lacks is left out, not sent as null.
        yield return new(CardAttributes.Name, new LocalizableText(player.Name));
        yield return new(AccountAttributes.ScreenNameID, player.NameID);
        yield return new(MatchAttributes.AvatarID, player.Avatar.ID);
        yield return new(CardAttributes.Picture, player.Avatar.Picture);
        yield return new(AccountAttributes.Emotes, player.Emotes);

        if (player.Words is { } words)
        {
            yield return new(MatchAttributes.AvatarGameText, new LocalizableText(words));
        }

        if (player.CardBack is { } back)
        {
            yield return new(MatchAttributes.CardBack, back);
        }

        if (player.Totem is { } totem)
        {
            yield return new(AccountAttributes.Totem, totem);
            yield return new(MatchAttributes.TotemLevel, player.TotemLevel);
        }

        if (player.Board is { } board)
        {
            yield return new(MatchAttributes.Board, board);
        }

        if (player.Since is { } since)
        {
            yield return new(AccountAttributes.CreatedOn, since);
        }

        if (player.HasBounty)
        {
            yield return new(AccountAttributes.HasBounty, true);
        }

        // A rank on a ladder that has no pair of attributes in Ranks is left out as well.
        if (player.Rank is { } rank && MatchAttributes.Ranks.TryGetValue(rank.Ladder, out var keys))
        {
            yield return new(keys.League, rank.League);
            yield return new(keys.Step, rank.Step);
        }

        if (player.ClockID is { } clock)
        {
            yield return new(MatchAttributes.Timers, new[] { new messages.NamedTimer(clock, "turn") });
        }
    }

    public static List<GameAttribute> Card(Match match, Knowledge known, Entity card, int owner)
    {
        var printed = match.CardOf(card);
        var inPlay = match.Find(card);
        // Only units in play have a look of their own. For all other cards, wherever they are,
        // being revenged is the one status that can be told.
        var status = inPlay is { IsUnit: true } ? Look.At(match, inPlay).Status : match.Revenged.Contains(card) ? Status.Revenged : Status.None;
        // A unit in play shows the keywords it has now, gained or lost; everything else shows
        // those of its print.
        var keywords = inPlay is { IsUnit: true } ? inPlay.Keywords : printed.Keywords;
        List<GameAttribute> attributes =
        [
            new(MatchAttributes.ControllingPlayer, known.IDOf(Entity.Player(owner))),
            new(MatchAttributes.InPlay, inPlay is not null),
            new(CardAttributes.Keywords, printed.All.KeywordIDs.Where(one => keywords.Has(one.Keyword)).Select(one => one.ID).ToArray()),
            statusesOf(status),
            new(MatchAttributes.SuppressedEffects, inPlay is { IsSilenced: true } ? ["Silenced"] : Array.Empty<string>()),
            raised(CardAttributes.Cost, match.Players[owner].CostOf(printed), printed.Card.Cost),
        ];

        if (printed.IsSpell)
        {
            attributes.Add(new(MatchAttributes.StrippedPips, match.Players[owner].NeedsNoInfluence(printed)));
        }

        if (printed.IsUnit || printed.Kind == CardKind.RelicWeapon)
        {
            attributes.Add(raised(CardAttributes.Strength, inPlay?.Strength ?? printed.Card.Strength, printed.Card.Strength));
        }

        if (printed.IsUnit || printed.Kind is CardKind.Site or CardKind.RelicWeapon)
        {
            // The armor of a relic weapon is kept as its health, so it takes the same path under
            // another name.
            var number = printed.Kind == CardKind.RelicWeapon ? CardAttributes.Armor : CardAttributes.Health;
            var greatest = Math.Max(0, inPlay?.MaxHealth ?? printed.Card.Health);
            // The difference is worked out from the maximum, so damage doesn't look like a lowered
            // card. A unit printed with 4 health, raised to 6 and hurt by 3, is sent with a value
            // of 3, an original value of 6 and a difference of 2. Neither health nor maximum is
            // told below 0.
            attributes.Add(raised(number, greatest, printed.Card.Health) with
            {
                Value = Math.Max(0, inPlay?.Health ?? printed.Card.Health),
                OriginalValue = greatest,
            });
        }

        if (inPlay is { HasUsedAllPlans: true })
        {
            attributes.Add(new(MatchAttributes.SiteCompleted, 1));
        }

        // A silenced card shows no counter, and neither does one that isn't in play.
        if (inPlay is { IsSilenced: false, Printed.Counting: { } counting })
        {
            addCounting(attributes, match, inPlay, counting);
        }

        if (known.IsDoomed(card))
        {
            attributes.Add(new(MatchAttributes.DeathInfo, true));
        }

        return attributes;
    }

    /// <summary>The numbers in the text of one of the card's abilities.</summary>
    public static List<GameAttribute> Ability(Match match, Entity card, int owner, int index)
    {
        var printed = match.CardOf(card);
        var ability = printed.Card.Abilities[index];
        // Only spells get the bonus of their owner; the damage of a unit's ability is told as
        // printed.
        var more = printed.IsSpell ? match.Players[owner].MoreSpellDamage : 0;
        var attributes = new List<GameAttribute>();

        // The first damage effect takes the first name, the second the next, and those beyond the
        // last name are not told. With 3 printed and 1 more, the value is 4 and the difference 1.
        foreach (var (i, damage) in ability.Effects.OfType<Effect.Damage>().Take(CardAttributes.DamageAmounts.Length).Index())
        {
            attributes.Add(raised(CardAttributes.DamageAmounts[i], damage.Amount.Number + more, damage.Amount.Number));
        }

        if (printed.Counted[index] is { } counted)
        {
            // For an attachment on a unit, "this" is the unit that carries it. A card that isn't
            // in play stands for itself.
            attributes.Add(new(CardAttributes.RepeatedAmount, match.Select(counted, owner, match.Find(card)?.This ?? card).Count));
        }

        if (ability.Every > 1 && match.Find(card) is { } inPlay)
        {
            attributes.Add(new(MatchAttributes.Counted, inPlay.Counted));
            attributes.Add(new(MatchAttributes.CountsTo, ability.Every));
        }

        // The plans belong to the whole site, so they are told once, with its first ability. The
        // numbers are places in Plans, from 0, the same that HasUsed takes.
        if (match.Find(card) is { } site && index == 0 && site.Printed.Plans.Count > 0)
        {
            attributes.Add(new(MatchAttributes.UsedPlans, Enumerable.Range(0, site.Printed.Plans.Count).Where(site.HasUsed).ToArray()));

            if (site.HasUsedAllPlans)
            {
                attributes.Add(new(MatchAttributes.PlansCompleted, 1));
            }
        }

        return attributes;
    }

    /// <summary>Clients are told of turns by the round in which it happens, of all else by the ability itself.</summary>
    private static void addCounting(List<GameAttribute> attributes, Match match, CardInPlay card, Line counting)
    {
        if (counting.When == Trigger.TurnStarts)
        {
            // Before the first turn it is as if the other player had just had theirs.
            var latest = match.Round == 0 ? 1 - match.Active : match.Active;
            attributes.Add(new(MatchAttributes.VisualTags, new[] { "Countdown" }));
            // The round in which the count will be full, as the owner has every second round. With
            // 3 to count and 1 counted, the owner's round 5 gives 5 + 4 = 9. In the other player's
            // round 6 it is 6 + 4 - 1, still 9, so the number stands still between the owner's
            // turns.
            attributes.Add(new(MatchAttributes.RoundNumber, match.Round + (2 * (counting.Every - card.Counted)) - (latest == card.Owner ? 0 : 1)));
        }
        else
        {
            attributes.Add(new(MatchAttributes.VisualTags, new[] { "CountingChild", $"CountingChild_{counting.When}" }));
        }
    }

    private static GameAttribute statusesOf(Status status) =>
        new(MatchAttributes.Statuses, statuses.Where(one => status.HasFlag(one.Status)).Select(one => one.Name).ToArray());

    /// <summary>
    /// An unchanged number has null for its difference, not 0. A lowered one has a negative
    /// difference: a cost of 2 instead of 3 gives -1.
    /// </summary>
    private static GameAttribute raised(int name, int value, int printed) => new(name, value, value == printed ? null : value - printed);
}
