/*
 * Opens a single reward in two steps of animation and fills the view that suits its kind. Show
 * stores the node and sets the quantity; BeginOpening then runs once, sends the node to the
 * requester or to one of the spinners, and starts the task that plays the animation. Claim reports
 * to the RewardItem found among the parents in OnCreated.
 */
using System.Collections;
using System.Globalization;
using vantrel.cards.views;
using vantrel.looks;
using vantrel.rewards.nodes;
using vantrel.store.wallet;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.rewards;

/// <summary>Reveals what the player has already: something for the collection, a currency, points.</summary>
public sealed class SpecialChestOpener : Component, IRewardOpener
{
    /// <summary>In seconds.</summary>
    private const float shaking = 0.3f;

    /// <summary>Shows something for the collection.</summary>
    [Authored]
    private ArchetypeRequester? requester;

    /// <summary>
    /// Shown for VantrelBux.
    /// </summary>
    [Authored]
    private CountdownSpinner gold = null!;

    /// <summary>
    /// Shown for RealCurrency.
    /// </summary>
    [Authored]
    private CountdownSpinner gems = null!;

    /// <summary>For points of the community.</summary>
    [Authored]
    private CountdownSpinner? thanks;

    [Authored]
    private CountdownSpinner stones = null!;

    [Authored]
    private CountdownSpinner forgeTickets = null!;

    [Authored]
    private CountdownSpinner draftTickets = null!;

    [Authored]
    private CountdownSpinner kqtPoints = null!;

    [Authored]
    private CountdownSpinner qcp = null!;

    /// <summary>Says how many there are if there are several.</summary>
    [Authored]
    private Text itemQuantity = null!;

    private RewardItem rewardItem = null!;
    private RewardNode reward = null!;
    /// <summary>
    /// Stays true once set, so this instance opens only once.
    /// </summary>
    private bool isOpen;

    public void Show(RewardNode node)
    {
        reward = node;
        // Currencies and points leave this text empty because their spinner shows the amount. Of
        // the others, a count of 3 gives "x3" and a count of 1 gives nothing.
        itemQuantity.Value = node is not CurrencyLikeRewardNode && node.Count > 1 ? string.Create(CultureInfo.CurrentCulture, $"x{node.Count}") : "";
    }

    public void BeginOpening()
    {
        if (isOpen)
        {
            return;
        }

        // Tells the RewardItem as well, whose flag can be read from outside.
        isOpen = rewardItem.HasBegunOpening = true;
        DismissContextNotification.DismissRewardsToPlayerContextNotification();

        // Fills the views before the animation starts. A totem without an ArchetypeID matches no
        // case, and the chest then opens with nothing filled in.
        switch (reward)
        {
            case ArchetypeRewardNode thing: show(thing.ArchetypeID); break;
            case TotemRewardNode { ArchetypeID: { } id } totem: show(id, new TotemLevelData(totem.Level)); break;
            case CurrencyLikeRewardNode currency: processCurrencyReward(currency); break;
        }

        StartTask(open());

        // The Selectable is optional; where there is one, it takes no more presses from here on.
        if (Object.TryGetComponent(out Selectable? selectable))
        {
            selectable.Interactable = false;
        }
    }

    /// <summary>The player has seen it.</summary>
    public void Claim() => rewardItem.Claim();

    protected override void OnCreated() => rewardItem = Object.GetComponentInParents<RewardItem>()!;

    /// <summary>
    /// Runs as a task over several frames: "pressed" at once, then "open" after the pause of 0.3
    /// seconds.
    /// </summary>
    private IEnumerator open()
    {
        var animator = this.GetComponentOrThrow<Animator>();
        animator.SetTrigger("pressed");

        // It takes as long as a chest that only the server can open.
        yield return Pause.Seconds(shaking);
        animator.SetTrigger("open");
    }

    /// <param name="id">Of what is in it.</param>
    /// <param name="more">What its view has to know of this copy.</param>
    private void show(ArchetypeID id, params ReadOnlySpan<DataComponent> more)
    {
        // An archetype that is unknown or has no composition leaves only a warning, and the
        // opening goes on without a picture.
        if (!Archetypes.Find().TryGetArchetype(id, out var archetype) || archetype.Composition is not { } data)
        {
            Log.Warning($"There is no data for the archetype {id}, which the player gets.", this);
        }
        else if (requester.Exists())
        {
            // The extra data, such as the level of a totem, goes into a copy, because adding it to
            // the archetype's own composition would change that for other users of it.
            var copy = data.ShallowClone();
            copy.Add(more);
            requester.ArchetypeComposition = copy;
        }
    }

    private void processCurrencyReward(CurrencyLikeRewardNode currency)
    {
        // Picks the counter by the kind of node and, for currencies, by type. A currency that
        // isn't listed gives null and shows no amount.
        var spinner = currency switch
        {
            CurrencyRewardNode { CurrencyType: CurrencyTypes.VantrelBux } => gold,
            CurrencyRewardNode { CurrencyType: CurrencyTypes.VantrelStones } => stones,
            CurrencyRewardNode { CurrencyType: CurrencyTypes.VantrelForgeTicket } => forgeTickets,
            CurrencyRewardNode { CurrencyType: CurrencyTypes.VantrelDraftTicket } => draftTickets,
            CurrencyRewardNode { CurrencyType: CurrencyTypes.RealCurrency } => gems,
            CurrencyRewardNode { CurrencyType: CurrencyTypes.VantrelXPoints } => thanks,
            KQTPointsRewardNode => kqtPoints,
            QCPRewardNode => qcp,
            _ => null,
        };

        if (spinner.Exists())
        {
            // Only the chosen counter is switched on here; the others are left as the template has
            // them.
            spinner.SetActive(true);
            spinner.SetAmount(currency.Count);
        }
    }
}
