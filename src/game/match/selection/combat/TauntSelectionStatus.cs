using vantrel.cards;
using vantrel.match.selection.input;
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
    private (ISelectionRoot? Offer, ulong Attacks, int Frame) countedFor;
    private int flyingBlockers;
    private int groundBlockers;
    private int flyingTaunts;
    private int groundTaunts;
    private int left;
    private bool isPromptShown;
    private TauntAvailableSelectionsOverrideFilter? filter;

    /// <summary>These have to be blocked or have to attack, and the player wanted something else.</summary>
    public event Action<IReadOnlyList<EntityID>>? OnCallOut;

    /// <summary>How many taunting attackers still have to be blocked.</summary>
    public int TauntsLeftToBlock => counted().left;

    public bool AllTauntAttackersBlocked => TauntsLeftToBlock == 0;

    public IReadOnlyList<EntityID> CurrentlyUnblockedFlyingTauntAttackers => counted().unblockedFlying;

    public IReadOnlyList<EntityID> CurrentlyUnblockedGroundTauntAttackers => counted().unblockedGround;

    public int TotalFlyingBlockers => counted().flyingBlockers;

    public int TotalGroundBlockers => counted().groundBlockers;

    /// <summary>Whether they are blocked or not.</summary>
    public int TotalFlyingTauntAttackers => counted().flyingTaunts;

    /// <inheritdoc cref="TotalFlyingTauntAttackers"/>
    public int TotalGroundTauntAttackers => counted().groundTaunts;

    /// <summary>How many are left to block, once the player has asked for it; null before.</summary>
    public string? GetTauntPromptText => isPromptShown && TauntsLeftToBlock > 0 ? L.LT("tauntblockcount.prompt", TauntsLeftToBlock) : null;

    /// <summary>Tells the player from now on how many are left to block, as long as they block.</summary>
    public void ShowPrompt() => isPromptShown = true;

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

        if (Finder.TryFind(out HandleClientAvailableSelectionsOverrideFilters? filters))
        {
            filters.AddFilter(filter = new TauntAvailableSelectionsOverrideFilter(match, selection, this));
        }
    }

    protected override void OnFrame() => isPromptShown &= match.CurrentPhase == Phases.BlockPhase;

    protected override void OnDestroyed()
    {
        if (filter is not null && Finder.TryFind(out HandleClientAvailableSelectionsOverrideFilters? filters))
        {
            filters.RemoveFilter(filter);
        }
    }

    private TauntSelectionStatus counted()
    {
        count();
        return this;
    }

    private void count()
    {
        var now = (selection.CurrentOffer, match.AttackEffects.Version, Time.Frame);

        if (now == countedFor)
        {
            return;
        }

        countedFor = now;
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
            if (!match.AttackEffects.IsAttacking(attacker.EntityID)
                || TauntSelectionUtil.EntityIsUnblockable(attacker)
                || !TauntSelectionUtil.EntityHasTaunt(attacker))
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
