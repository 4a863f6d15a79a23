/*
 * Shows and reports whom a fighter is set against, as soon as it is picked or taken back. Picking
 * starts an effect on the screen and then writes a message to the session; taking back clears the
 * effect through Hide and then writes the opposite message. Each of these steps reads the current
 * phase and game from the selection timeline afresh, and a phase without a case does nothing.
 */
using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>
/// Whom an attacker or a blocker fights. The opponent sees each pick at once, and so does the player: the server doesn't repeat
/// to them what they declare.
/// </summary>
public sealed class VantrelMultipleTargetInfoNode(MultipleTargetInformation info, EntityID source, ISelectionRoot root, ISelectionNode parent)
    : MultipleTargetInformationNode(info, source, root, parent)
{
    /// <summary>
    /// Without a timeline this is StartGame, for which no switch here has a case, so nothing is
    /// shown or sent.
    /// </summary>
    private static Phases Phase => MatchQueues.Find().GetSelectionTimeline?.CurrentPhase ?? Phases.StartGame;

    private static GameID? Game => MatchQueues.Find().GetSelectionTimeline?.GameID;

    /// <summary>Null where nobody watches the match.</summary>
    private static AttackEffects? Shown => Finder.TryFind(out AnimationMatchData? match) ? match.AttackEffects : null;

    protected override void select(EntityID entity)
    {
        switch (Phase)
        {
            case Phases.MainPhase:
                Shown?.BeginAttack(Source, entity);
                SessionProvider.Find().Write(Outgoing.DeclareAttacker(Game, Source, entity));
                break;
            // A repeated attack is declared with the same message as a normal one; only the effect
            // differs.
            case Phases.RepeatAttack:
                Shown?.BeginSpecialAttackEffect(Source, entity, CombatEffectType.berserk);
                SessionProvider.Find().Write(Outgoing.DeclareAttacker(Game, Source, entity));
                break;
            case Phases.BlockPhase:
                Shown?.BeginDefend(Source, entity);
                SessionProvider.Find().Write(Outgoing.DeclareDefender(Game, Source, entity));
                break;
        }
    }

    /// <summary>The player no longer sees whom this one fights.</summary>
    public void Hide()
    {
        // The cases have to mirror those of select, down to the berserk type, or an effect would
        // be cleared that was never begun while the real one stays.
        switch (Phase)
        {
            case Phases.MainPhase: Shown?.ClearAttackEffects(Source); break;
            case Phases.RepeatAttack: Shown?.ClearSpecialAttackEffect(Source, CombatEffectType.berserk); break;
            case Phases.BlockPhase: Shown?.ClearDefendEffects(Source); break;
        }
    }

    protected override void unselect(EntityID entity)
    {
        Hide();

        switch (Phase)
        {
            // Both kinds of attack share one message here, as they do in select. It names the
            // source alone.
            case Phases.MainPhase or Phases.RepeatAttack: SessionProvider.Find().Write(Outgoing.ClearAttacker(Game, Source)); break;
            case Phases.BlockPhase: SessionProvider.Find().Write(Outgoing.ClearDefender(Game, Source)); break;
        }
    }

    protected override string GetKind() => "VantrelMultipleTargetInformation";
}
