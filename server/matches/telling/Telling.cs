/*
 * Turns the happenings of a match into client messages for the player at one seat. Hear is the way
 * in: it opens a wrapper for a Scope, closes it at Over, and passes everything else to tell. The
 * stack of scopes notes how deep the outlet was before each wrapper, so that closing finds its way
 * back. Moves and Combat work on the same Knowledge and outlet. Hear tells nothing until the match
 * begins or Resume has sent the whole state. HasNews is only raised here, so whoever makes the
 * offers has to clear it.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.effects;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>
/// Tells one player what happens in a match, in the messages that clients show. This is the one place that turns happenings into
/// messages; what they may know is settled in <see cref="Moves"/> and <see cref="Knowledge"/>.
/// </summary>
internal sealed class Telling : IWitness
{
    private readonly int seat;
    private readonly Game game;
    private readonly Outlet outlet;
    private readonly Moves moves;
    /// <summary>
    /// Scopes that are still open, the innermost on top, each with the depth that the outlet had
    /// before it. Each Over takes one off, so its Scope must have been pushed before.
    /// </summary>
    private readonly Stack<(Scope Scope, int Depth)> scopes = [];

    /// <summary>
    /// Set by MatchBegan or by Resume. Until then Hear drops everything, scopes and their ends
    /// alike, so the stack stays empty.
    /// </summary>
    private bool hasBegun;
    /// <summary>
    /// True from the first HandDealt until the one for seat 1 has closed. It keeps Hear from
    /// finishing the moves between the two hands, when no wrapper is open.
    /// </summary>
    private bool isDealing;

    // What goes on after a decision is told again.
    private readonly HashSet<Scope> told = new(ReferenceEqualityComparer.Instance);

    /// <param name="knowledge">What the player knows already from the game before; none if this one is the first.</param>
    public Telling(int seat, Game game, Action<object> send, Knowledge? knowledge = null)
    {
        this.seat = seat;
        this.game = game;
        // Has to be set before the next lines, since Moves and Combat are given this property and
        // would otherwise get null.
        Knowledge = knowledge ?? new Knowledge(game.Players);
        outlet = new Outlet(game.ID, send);
        moves = new Moves(seat, Knowledge, outlet);
        Combat = new Combat(Knowledge, outlet);
    }

    public Guid GameID => game.ID;

    public Knowledge Knowledge { get; }

    public Combat Combat { get; }

    /// <summary>Whether something came up since the last offer that the player has to see before they decide.</summary>
    public bool HasNews { get; set; }

    /// <summary>The whole match as the player may know it.</summary>
    public VantrelSerializedGameState State(Match match)
    {
        var entities = Knowledge.DescribeAll(match, seat);
        var attack = match.Attack;
        // The player's own account comes first, since false sorts before true. Each attacker is
        // listed with its blockers and, as the last ID, its target: two blockers give three IDs,
        // none gives one. Without an attack the map is empty.
        return new VantrelSerializedGameState(
            entities,
            [.. Knowledge.Players.Select(player => player.AccountID).OrderBy(id => id != game.Players[seat].AccountID)],
            game.Options,
            attack?.Attackers.ToDictionary(id, attacker => (Guid[])[.. attack.BlockersOf(attacker).Select(id), id(attack.Target)]) ?? [],
            Spells.On(match.Stack).ToDictionary(spell => id(spell.Card), spell => Spells.Shown(match, Knowledge, spell)),
            attack is { Target.IsPlayer: false } ? Combat.Location : "",
            Knowledge.Players.Index().ToDictionary(player => player.Item.AccountID, player => choiceOf(match, player.Index)))
        {
            GameID = GameID, AdminObserver = Knowledge.SeesHands,
        };
    }

    /// <summary>Tells somebody who was away how things are.</summary>
    public void Resume(Match match)
    {
        // Whoever comes back gets no MatchBegan, so this lets Hear through from now on. The whole
        // state goes first, as later messages build on it.
        hasBegun = true;
        outlet.Say(State(match));
        outlet.Say(new ActivePlayerSet(Knowledge.Players[match.Active].AccountID));
        Combat.Remember(match.Attack);
    }

    public void Say(GameMessage message) => outlet.Say(message);

    public void Show(object effect) => outlet.Show(effect);

    /// <summary>Tells what follows from the whole board, before the player decides.</summary>
    public void CatchUp(Match match)
    {
        // A card can look different because of something elsewhere on the board, so this goes
        // through everything that counts and not just through what a happening has named.
        outlet.Say(Knowledge.NewsOfPlaymat(match));
        refresh(match, Entity.Player(0));
        refresh(match, Entity.Player(1));

        foreach (var card in Knowledge.CardsThatCount(match))
        {
            refresh(match, card);
        }
    }

    /// <summary>While a player chooses what to give up, their client holds the latest card apart.</summary>
    public void PutBack(Match match, Entity latest) => moves.Tell(match, new Moved(latest, seat, Place.Play, Place.Play), within: null);

    public void Hear(Match match, Happening happening)
    {
        // Noted before the check below, so that MatchBegan itself gets through.
        hasBegun |= happening is MatchBegan;

        // First hands come together, the player's own one last.
        if (!hasBegun || (happening is not Over && scopes.TryPeek(out var current) && current.Scope is HandDealt))
        {
            return;
        }

        switch (happening)
        {
            case Over:
                close(match);
                break;
            case Scope scope:
                open(match, scope);
                break;
            default:
                tell(match, happening);
                break;
        }

        // At depth 0 no wrapper is open, so a group of messages is complete. A happening outside
        // all scopes gets here at once, one within a Draw only when the Draw has closed.
        if (outlet.Depth == 0 && !isDealing)
        {
            moves.Finish(match);
        }
    }

    /// <summary>What a player has made of their first hand: nothing yet, another one, or they have kept it.</summary>
    private static int choiceOf(Match match, int player) =>
        match.Phase != Phase.Opening || match.DecisionOf(player) is not { Question: decisions.Question.Redraw }
            ? 2
            : Math.Min(1, match.Players[player].Redraws);

    /// <summary>
    /// Opens the wrapper that fits the scope. A scope without a case opens nothing but is pushed
    /// all the same, as its Over will come too.
    /// </summary>
    private void open(Match match, Scope scope)
    {
        // The depth is taken before anything is opened: a Draw within an outermost Play notes 1,
        // and close later goes back from 2 to 1.
        scopes.Push((scope, outlet.Depth));
        // False when a scope is told again after a decision. Its wrapper is then opened anew for
        // what still happens within, but a resolution or a trigger isn't shown twice. The set
        // compares references, so two scopes with equal contents count as two.
        var isNew = told.Add(scope);

        switch (scope)
        {
            case HandDealt:
                // No wrapper yet: dealHand opens one for each hand once both are dealt.
                isDealing = true;
                break;
            case HandRedrawn redrawn:
                outlet.Open("MulliganRedraw", controlledBy(redrawn.Seat));
                break;
            case HandTaken taken:
                outlet.Open("MulliganPileToHand", controlledBy(taken.Seat));
                break;
            case Draw:
                outlet.Open("Draw");
                break;
            case Discard:
                outlet.Open("Discard");
                break;
            case Search:
                outlet.Open("SearchDeckSequence");
                break;
            case Play play:
                outlet.Open(match.CardOf(play.Card).Kind == cards.CardKind.Power ? "PlayMana" : "Play");
                break;
            case Resolution resolution:
                outlet.Open("ResolutionSequence");

                if (isNew)
                {
                    // HasMissed judges the targets as they are now, at the start of the
                    // resolution, before the spell itself changes anything.
                    outlet.Show(new VantrelRemoveStackDisplay(id(resolution.Spell.Card), Fizzle: Spells.HasMissed(match, resolution.Spell)));
                }

                break;
            case AbilityHappens ability:
                outlet.Open("GenericEffectSequence");
                // Raised even if the source is unknown to the player and the trigger below can't
                // be shown.
                HasNews |= !isOwn(match, ability.Source);

                if (isNew && Knowledge.Knows(ability.Source))
                {
                    outlet.Show(new TriggerInitiatedEffect(id(ability.Source), ability.Line.When.ToString()));
                }

                break;
            case Creation:
                outlet.Open("CreateArchetype");
                break;
            case FightersChosen:
                outlet.Open("ParallelSequence");
                break;
            case Fights:
                outlet.Open("FightPhase");
                break;
            case Fight:
                outlet.Open("FightSequence");
                break;
            case Damage damage:
                outlet.Open("Damage");
                // If the player doesn't know the source, the damage is shown as coming from the
                // active player, whoever owned the card.
                outlet.Show(new DamageEffect(id(damage.To), idOrOwner(match, damage.Source), damage.Amount));

                if (damage.Kills && !damage.To.IsPlayer)
                {
                    // Doom comes first, so that refresh already tells the card as dying. The mark
                    // is lifted by pardon, when Deaths closes or a turn begins.
                    Knowledge.Doom(damage.To);
                    refresh(match, damage.To);
                }

                break;
            case Cure cure:
                outlet.Open("Heal");
                outlet.Show(new HealEffect(cure.Amount, id(Entity.Player(cure.Seat))));
                break;
            case LifeStolen stolen:
                outlet.Open("LifestealSequence");
                outlet.Show(new LifeStealEffect(id(stolen.Source), id(Entity.Player(stolen.Seat)), stolen.Amount));
                break;
            case Deaths:
                outlet.Open("DeathWrapper");
                break;
            case Death:
                outlet.Open("Death");
                break;
        }
    }

    /// <summary>
    /// Ends the innermost scope in an order that matters: a spell is shown while its Play wrapper
    /// is still open, then the wrappers close, and only then follow first hands or pardons, outside
    /// of them.
    /// </summary>
    private void close(Match match)
    {
        var (scope, depth) = scopes.Pop();

        // Holds only while the card is the newest on the stack. A card that was played without
        // waiting there shows nothing.
        if (scope is Play { Card: var card } && match.Stack is { } spell && spell.Card == card)
        {
            var shown = Spells.Shown(match, Knowledge, spell);
            var sounds = Spells.SoundsOf(match, Knowledge, spell);
            outlet.Show(new VantrelPushStackDisplay(id(card), id(card), Spells.TargetsOf(Knowledge, spell), shown.StackEffects, sounds, shown.TargetAmounts));
        }

        // A loop, since the scope may have opened no wrapper, and anything left open within it has
        // to close too. With 1 noted and the outlet at 3, two are closed.
        while (outlet.Depth > depth)
        {
            outlet.Close();
        }

        // Relies on seat 1 being dealt last, since only then are both hands complete. The player
        // at seat 0 is shown the hand of seat 1 first, then their own.
        if (scope is HandDealt { Seat: 1 })
        {
            isDealing = false;
            dealHand(match, 1 - seat);
            dealHand(match, seat);
        }
        else if (scope is Deaths)
        {
            pardon(match);
        }
    }

    /// <summary>
    /// Tells what isn't a scope. A happening without a case here is dropped without a message.
    /// </summary>
    private void tell(Match match, Happening happening)
    {
        switch (happening)
        {
            case MatchBegan begun:
                // The state has to come before the messages that refer to its players. Played
                // counts finished games, so the first game is announced as 1.
                outlet.Say(State(match));
                outlet.Show(new StartGameEffect(game.Series.Played + 1));
                outlet.Say(new ActivePlayerSet(Knowledge.Players[begun.First].AccountID));
                break;
            case HandKept kept:
                outlet.SayEmpty("MulliganKeep", controlledBy(kept.Seat));
                break;
            case happenings.Shuffled shuffled:
                outlet.Say(new messages.Shuffled(Knowledge.IDOf(Area.Deck, shuffled.Seat)));
                break;
            case TurnBegan turn:
                // Lifted before the new turn is told, so that no mark of dying lasts into it.
                pardon(match);
                outlet.Say(new ActivePlayerSet(Knowledge.Players[turn.Seat].AccountID));
                break;
            case PhaseBegan:
                outlet.Open("ChangePhase");
                outlet.Say(Knowledge.NewsOfPlaymat(match));
                outlet.Close();
                break;
            case Moved moved:
                // The operator |= evaluates its right side even if HasNews is true already; with
                // || the move would then not be told at all. Outside all scopes Moves gets null.
                HasNews |= moves.Tell(match, moved, scopes.TryPeek(out var scope) ? scope.Scope : null);
                break;
            case Transformed transformed:
                outlet.Open("TransformInto");
                outlet.Say(Knowledge.Replace(match, transformed.Old, transformed.New));
                outlet.Close();
                HasNews = true;
                break;
            case Reaches reaches:
                reach(match, reaches);
                break;
            case WarcrySounded warcry:
                outlet.Open("WarcrySequence");
                outlet.Show(new WarcryEffect(warcry.Bonus));
                outlet.Close();
                break;
            case KeywordDrawn drawn:
                outlet.Show(new RandomKeywordEffect(id(drawn.Unit), drawn.Drawn.ID, [.. drawn.From.Select(one => one.ID)]));
                break;
            case InfluenceGained gained:
                refresh(match, Entity.Player(gained.Seat));
                break;
            case Changed changed:
                refresh(match, changed.Of);

                // Only a rise is shown: from 2 to 3 with Every at 5, the client gets 3 and 5. A
                // count that falls shows nothing.
                if (changed.Now.Counted > changed.Before.Counted && match.Find(changed.Of) is { Printed.Counting: { } counting })
                {
                    outlet.Show(new ShowProgressEffect(id(changed.Of), changed.Now.Counted, counting.Every));
                }

                // These three bear on spells, so the spells of that seat have to be told again,
                // though the happening names none of them.
                if (changed.Before.LessSpellCost != changed.Now.LessSpellCost || changed.Before.MoreSpellDamage != changed.Now.MoreSpellDamage
                    || changed.Before.HasFreeSpells != changed.Now.HasFreeSpells)
                {
                    foreach (var card in Knowledge.SpellsOf(match, changed.Of.Seat))
                    {
                        refresh(match, card);
                    }
                }

                break;
            case Attacks attack:
                Combat.Tell(attack);
                HasNews |= !isOwn(match, attack.Attacker);
                break;
            case Blocks block:
                Combat.Block(block.Blocker, block.Attacker);
                HasNews |= !isOwn(match, block.Blocker);
                break;
            case LeftFight left:
                Combat.Leave(left.Fighter);
                break;
            // After the last blow those who struck it stand there as they fought, until the match has ended.
            case AttackOver when match.Players.All(static player => player.Health > 0):
                Combat.End();
                break;
            case LoopStopped:
                outlet.Say(new InfiniteLoopDetected());
                break;
            case MatchEnded ended:
                outlet.Say(Endings.Of(ended, game));
                break;
        }
    }

    /// <summary>Tells what looks different about a player or a card.</summary>
    private void refresh(Match match, Entity entity) => outlet.Say(Knowledge.NewsOf(match, entity));

    /// <summary>
    /// Reads the hand as it stands after the deal, in place of the happenings that Hear dropped,
    /// and tells each card as a move from the deck to the first hand.
    /// </summary>
    private void dealHand(Match match, int of)
    {
        outlet.Open("PreMulligan", controlledBy(of));
        outlet.Show(new MulliganEffect(SkipMulligan: false, id(Entity.Player(of))));

        foreach (var card in match.Players[of].Hand)
        {
            moves.Tell(match, new Moved(card, of, Place.Deck, Place.FirstHand), within: null);
        }

        outlet.Close();
    }

    /// <summary>
    /// Shows an effect on each target that the player knows, except the source itself. If the
    /// source is unknown or no target remains, nothing is shown.
    /// </summary>
    private void reach(Match match, Reaches reaches)
    {
        if (!Knowledge.Knows(reaches.Source))
        {
            return;
        }

        var card = match.CardOf(reaches.Source).Card;
        var seen = Spectacle.Of(card, reaches.Effect);
        // The index counts only targets that passed the filter, so the card's own sound goes with
        // the first one that is seen. If the first of three is unknown, the second has index 0.
        PlaymatEffect[] effects =
        [
            .. reaches.Targets.Where(target => target != reaches.Source && Knowledge.Knows(target)).Select((target, i) => new PlaymatEffect(
                id(reaches.Source), id(target), seen.SourceEffect, seen.Projection, seen.Resolution,
                Spectacle.SoundsOf(card, reaches.Effect, isFirst: i == 0))),
        ];

        // Also guards sweep, which reads the first target and so needs at least one.
        if (effects.Length > 0)
        {
            outlet.Show(new PlaymatEffects([.. sweep(match, reaches), .. effects]));
        }
    }

    /// <summary>What touches all units of one player, or of both, is also seen as a whole.</summary>
    private IEnumerable<PlaymatEffect> sweep(Match match, Reaches reaches)
    {
        // Fits only an effect with exactly one group of targets, which takes each thing in play
        // and includes units.
        if (EffectRule.For(reaches.Effect).TargetsOf(reaches.Effect) is [{ Pick: Pick.Each, Of: { Zone: Zone.Play } all }] && all.Things.HasFlag(Things.Units))
        {
            // One side is shown by its player, found through the owner of the first target. For
            // both sides, or if that target can't be found, the playmat stands for the whole.
            var whole = all.Side != Side.Both && match.Find(reaches.Targets[0]) is { Owner: var owner } ? id(Entity.Player(owner)) : Knowledge.PlaymatID;
            yield return new PlaymatEffect(id(reaches.Source), whole, "", "", Spectacle.Sweep, new AbilitySoundFXValues("", "", ""));
        }
    }

    /// <summary>Clients hide what they show as dying until it has left, or doesn't die after all.</summary>
    private void pardon(Match match)
    {
        foreach (var card in Knowledge.Pardon())
        {
            refresh(match, card);
        }
    }

    /// <summary>
    /// A card that the match can't find has no owner, so it counts as not own and its happening as
    /// news.
    /// </summary>
    private bool isOwn(Match match, Entity entity) => entity.IsPlayer ? entity.Seat == seat : match.Find(entity)?.Owner == seat;

    private Guid id(Entity entity) => Knowledge.IDOf(entity);

    /// <summary>Damage can come from a card that nobody sees any more.</summary>
    private Guid idOrOwner(Match match, Entity source) => Knowledge.Knows(source) ? id(source) : id(Entity.Player(match.Active));

    private GameAttribute controlledBy(int player) => new(MatchAttributes.ControllingPlayer, id(Entity.Player(player)));
}
