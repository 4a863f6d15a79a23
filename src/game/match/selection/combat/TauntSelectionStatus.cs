using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>
/// Counts who taunts and who could block them, while the player blocks. Fliers are blocked by fliers alone. The server wants as many
/// taunting attackers as possible to be blocked; here the player is kept from choosing what it would refuse.
/// </summary>
public sealed class TauntSelectionStatus : Component
{
    private readonly List<EntityID> unblockedFlying = [];
    private readonly List<EntityID> unblockedGround = [];
    private AnimationMatchData match = null!;
    private Selection selection = null!;
    private (ISelectionRoot? Offer, ulong Attacks, int Frame) counted;
    private int flyingBlockers;
    private int groundBlockers;
    private int flyingTaunts;
    private int groundTaunts;
    private int left;

    /// <summary>These have to be blocked or have to attack, and the player wanted something else.</summary>
    public event Action<IReadOnlyList<EntityID>>? OnCallOut;

    /// <summary>How many taunting attackers still have to be blocked.</summary>
    public int TauntsLeftToBlock
    {
        get
        {
            count();
            return left;
        }
    }

    public bool AllTauntAttackersBlocked => TauntsLeftToBlock == 0;

    public IReadOnlyList<EntityID> CurrentlyUnblockedFlyingTauntAttackers
    {
        get
        {
            count();
            return unblockedFlying;
        }
    }

    public IReadOnlyList<EntityID> CurrentlyUnblockedGroundTauntAttackers
    {
        get
        {
            count();
            return unblockedGround;
        }
    }

    /// <summary>
    /// Whether the player may block an attacker with the unit that they have chosen. Not where that unit is needed for one who taunts.
    /// Anything else that is chosen is none of this.
    /// </summary>
    public bool MayBlock(EntityID attacker)
    {
        count();

        if (TauntsLeftToBlock == 0
            || selection.CurrentChoice?.Parent is null
            || SelectionUtil.GetRootSelection(selection.CurrentChoice) is not { } chosen
            || match.Entities?.Find(chosen) is not { } blocker
            || blocker.Parent != match.Entities.Player1.Field
            || !match.AttackEffects.IsAttacking(attacker))
        {
            return true;
        }

        var target = match.Entities.Find(attacker);
        var attackerFlies = TauntSelectionUtil.EntityIsFlying(target);
        var blockerFlies = TauntSelectionUtil.EntityIsFlying(blocker);

        // Only fliers can stop those that fly, as long as others can stop the rest.
        if (blockerFlies && !attackerFlies && flyingTaunts >= flyingBlockers && groundBlockers >= groundTaunts)
        {
            return false;
        }

        return TauntSelectionUtil.EntityHasTaunt(target)
            || !(attackerFlies ? blockerFlies && flyingBlockers <= flyingTaunts : groundBlockers + flyingBlockers <= groundTaunts);
    }

    /// <summary>Points the player at those who have to be blocked, or have to attack.</summary>
    public void CallOut()
    {
        count();
        var forced = selection.CurrentChoice is IEntityListSelection choice ? choice.ForcedSelections.Except(choice.PreviousSelections) : [];
        OnCallOut?.Invoke([.. unblockedFlying, .. unblockedGround, .. forced]);
    }

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        selection = Selection.Get();
    }

    private void count()
    {
        var now = (selection.CurrentOffer, match.AttackEffects.Version, Time.Frame);

        if (now == counted)
        {
            return;
        }

        counted = now;
        (flyingBlockers, groundBlockers, flyingTaunts, groundTaunts, left) = (0, 0, 0, 0, 0);
        unblockedFlying.Clear();
        unblockedGround.Clear();

        if (match.CurrentPhase == Phases.BlockPhase && match.Entities is { } entities && selection.CurrentOffer is { } offer)
        {
            countBlockers(entities, offer);
            countTaunts(entities);
        }
    }

    private void countBlockers(VantrelEntities entities, ISelectionRoot offer)
    {
        switch (offer)
        {
            case SelectionWithTargetsAndActionsNode blocks:
                foreach (var (unit, actions) in blocks.SelectionsMap)
                {
                    if (actions.PeekNode(SelectionConstants.BlockAbility) is not null)
                    {
                        countBlocker(entities.Find(unit));
                    }
                }

                break;
            case MultipleSelectionWithTargetsNode:
                foreach (var unit in offer.Children)
                {
                    countBlocker(entities.Find(((MultipleTargetInformationNode)unit).Source));
                }

                break;
        }
    }

    private void countBlocker(EntityComponent? unit)
    {
        if (TauntSelectionUtil.EntityIsFlying(unit))
        {
            flyingBlockers++;
        }
        else
        {
            groundBlockers++;
        }
    }

    private void countTaunts(VantrelEntities entities)
    {
        var blocked = 0;

        foreach (var attacker in entities.Player2.Field?.Children ?? [])
        {
            if (!match.AttackEffects.IsAttacking(attacker.EntityID) || TauntSelectionUtil.EntityIsUnblockable(attacker) || !TauntSelectionUtil.EntityHasTaunt(attacker))
            {
                continue;
            }

            var flies = TauntSelectionUtil.EntityIsFlying(attacker);
            flyingTaunts += flies ? 1 : 0;
            groundTaunts += flies ? 0 : 1;

            if (match.AttackEffects.IsBlocked(attacker.EntityID))
            {
                blocked++;
            }
            else
            {
                (flies ? unblockedFlying : unblockedGround).Add(attacker.EntityID);
            }
        }

        var blockable = Math.Min(flyingBlockers + groundBlockers, Math.Min(flyingBlockers, flyingTaunts) + groundTaunts);
        left = Math.Max(0, blockable - blocked);
    }
}
