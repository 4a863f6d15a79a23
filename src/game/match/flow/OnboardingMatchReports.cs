/*
 * Compares the match with what was remembered from the frame before and sends an analytics message
 * for each difference it looks for: a new phase or side, a card let go, a unit gone from the
 * field, the end. Nothing notifies it, so whatever comes and goes between two frames is missed.
 * The remembered values are only brought up to date while the checks in OnFrame pass.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.selection.drag;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vrk.core.match;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.flow;

/// <summary>Reports how new players come through the matches of their introduction. In all others it rests.</summary>
public sealed class OnboardingMatchReports : Component
{
    /// <summary>Those in play.</summary>
    private readonly List<EntityComponent> units = [];

    private AnimationMatchData match = null!;
    private ClickAndDrag hand = null!;
    /// <summary>
    /// The last phase and side that were handled. Side starts as null, so the first state with an
    /// active side counts as new.
    /// </summary>
    private (Phases Phase, Player? Side) told;
    private EntityComponent? held;
    private bool isFromHand;
    private bool isAboveMoat;
    private bool isOver;

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        hand = Finder.FindOrThrow<ClickAndDrag>();
        SendMessage(ActionCodes.Playmat);
    }

    protected override void OnFrame()
    {
        // Initialized has to hold before the rest runs, since followDeaths reads Entities without
        // a null check.
        if (AnalyticsActive && match is { Initialized: true, Observing: false } && !ReplayState.IsReplaying)
        {
            followTurn();
            followHand();
            followDeaths(match.Entities!.Player1, match.Entities.Player2);
            followEnd();
        }
    }

    private void followTurn()
    {
        var now = (match.CurrentPhase, match.ActiveSide);

        // Without an active side nothing is remembered, so the phase is still handled once a side
        // is known.
        if (now == told || now.ActiveSide is not { } side)
        {
            return;
        }

        var before = told.Phase;
        told = now;
        var isOwnTurn = side == Player.Player1;

        if (now.CurrentPhase == Phases.FightPhase)
        {
            SendGameMessage(PlaymatActionCodes.BlockerMap, new Dictionary<string, string> { ["blockermap"] = describeBlocks() });
        }

        switch (now.CurrentPhase)
        {
            case Phases.StartPhase when isOwnTurn:
                SendGameMessage(PlaymatActionCodes.StartTurn);
                break;
            // The other side's start phase is what marks the end of the player's own turn.
            // Straight after StartGame there was no such turn to end.
            case Phases.StartPhase when before != Phases.StartGame:
                SendGameMessage(PlaymatActionCodes.EndTurn);
                break;
            case Phases.FightPhase when isOwnTurn:
                SendGameMessage(PlaymatActionCodes.CommitAttack);
                break;

            // Where nobody was asked for a blocker, there is nothing to commit.
            case Phases.FightPhase when before != Phases.MainPhase:
                SendGameMessage(PlaymatActionCodes.CommitBlock);
                break;
        }
    }

    /// <summary>Each attacker with those who block it, by their cards.</summary>
    private string describeBlocks()
    {
        var fights = match.AttackEffects;
        // Two attackers A and D, with only A blocked, by B and C, give "{A,[B,C]},{D,[]}". An
        // attacker without a card ID is left out, while such a blocker is written as "Unknown".
        return string.Join(',', fights.GetAllAttackers().Where(attacker => cardOf(attacker) is not null).Select(attacker =>
        {
            var blockers = fights.DefenderPairs.Where(pair => pair.Attacker == attacker).Select(pair => cardOf(pair.Defender) ?? "Unknown");
            return $"{{{cardOf(attacker)},[{string.Join(',', blockers)}]}}";
        }));
    }

    private string? cardOf(EntityID entity) => match.Entities?.Find(entity)?.GetAttribute(VantrelAttributes.ArchID).Value?.ToString();

    private void followDeaths(PlayerEntities mine, PlayerEntities theirs)
    {
        // Runs backwards because RemoveAt moves later entries down, which would make a forward
        // loop skip one.
        for (var i = units.Count - 1; i >= 0; i--)
        {
            if (EntityUtil.IsField(units[i].Parent))
            {
                continue;
            }

            // Only a move to a discard pile counts as a death. A unit that left the field for
            // anywhere else is forgotten without a report.
            if (units[i].Parent is { } pile && (pile == mine.Discard || pile == theirs.Discard))
            {
                report(pile == mine.Discard ? PlaymatActionCodes.UnitDeath : PlaymatActionCodes.EnemyUnitDeath, units[i]);
            }

            units.RemoveAt(i);
        }

        findUnits(mine.Field);
        findUnits(theirs.Field);
    }

    private void findUnits(EntityComponent? field)
    {
        // A missing field makes the comparison with null false, so the loop doesn't run.
        for (var i = 0; i < field?.Children.Count; i++)
        {
            if (!units.Contains(field.Children[i]))
            {
                units.Add(field.Children[i]);
            }
        }
    }

    private void followEnd()
    {
        // The end message can stay readable for many frames, so isOver keeps the report to one. A
        // draw has no loser and sends nothing.
        if (!isOver && Finder.TryFind(out CurrentMatch? current) && current.EndMsg is { Draw: false } end)
        {
            isOver = true;
            var loser = current.FindLoser(end.LoserMap) == match.Player1Entity ? "Player1" : "Player2";
            SendGameMessage(PlaymatActionCodes.PlayerDeath, new Dictionary<string, string> { ["tutorialId"] = loser });
        }
    }

    private void followHand()
    {
        if (hand.DraggedCard != held)
        {
            // The card was let go or swapped for another. Both flags still describe the old card
            // here, as they are only overwritten further down.
            if (held is not null && isFromHand)
            {
                report(isAboveMoat ? PlaymatActionCodes.PlayCard : PlaymatActionCodes.CancelCardSelect, held);
            }

            held = hand.DraggedCard;
            isFromHand = EntityUtil.IsHand(held?.Parent);
        }

        // Has to come last: the report above needs the position from the frame before the release.
        isAboveMoat = hand.AboveMoat;
    }

    private static void report(PlaymatActionCodes action, EntityComponent unit)
    {
        if (unit.GetAttribute(VantrelAttributes.ArchID).Value is { } card)
        {
            SendGameMessage(action, card);
        }
    }
}
