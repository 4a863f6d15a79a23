using vantrel.analytics;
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
    private AnimationMatchData match = null!;
    private ClickAndDrag hand = null!;
    private (Phases Phase, Player? Side) told;
    private EntityComponent? held;
    private bool isFromHand;
    private bool isAboveMoat;

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        hand = Finder.FindOrThrow<ClickAndDrag>();
        SendMessage(ActionCodes.Playmat);
    }

    protected override void OnFrame()
    {
        if (AnalyticsActive && match is { Initialized: true, Observing: false } && !ReplayState.IsReplaying)
        {
            followTurn();
            followHand();
        }
    }

    private void followTurn()
    {
        var now = (match.CurrentPhase, match.ActiveSide);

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
    private string describeBlocks() => string.Join(',', match.AttackEffects.GetAllAttackers().Where(attacker => cardOf(attacker) is not null).Select(attacker =>
        $"{{{cardOf(attacker)},[{string.Join(',', match.AttackEffects.DefenderPairs.Where(pair => pair.Attacker == attacker).Select(pair => cardOf(pair.Defender) ?? "Unknown"))}]}}"));

    private string? cardOf(EntityID entity) => match.Entities?.Find(entity)?.GetAttribute(VantrelAttributes.ArchID).Value?.ToString();

    private void followHand()
    {
        if (hand.DraggedCard != held)
        {
            if (held is not null && isFromHand)
            {
                report(isAboveMoat ? PlaymatActionCodes.PlayCard : PlaymatActionCodes.CancelCardSelect);
            }

            held = hand.DraggedCard;

            if (held is not null)
            {
                isFromHand = EntityUtil.IsHand(held.Parent);
                report(isFromHand ? PlaymatActionCodes.SelectDetailedCard : PlaymatActionCodes.SelectUnit);
            }
        }

        isAboveMoat = hand.AboveMoat;
    }

    private void report(PlaymatActionCodes action)
    {
        if (held!.GetAttribute(VantrelAttributes.ArchID).Value is { } card)
        {
            SendGameMessage(action, card);
        }
    }
}
