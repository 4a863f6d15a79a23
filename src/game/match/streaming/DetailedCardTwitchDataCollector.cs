/*
 * Registers the card in its data with the Twitch provider, as a hand item or a playmat item, and
 * takes it out again. A change of data drops the old registration, then registers the new card at
 * once if it lies in a hand, discard pile or deck, or else waits until it does. In a draft, having
 * no card at all also counts as something to register.
 */
using System.Collections;
using vantrel.navigation;
using vrk.core.match;
using vrk.core.streaming;

namespace vantrel.match.streaming;

/// <summary>A card that the streaming player looks at from near, or drafts.</summary>
public sealed class DetailedCardTwitchDataCollector : TwitchDataCollector
{
    private bool registeredInHand;
    private bool registeredInPlaymat;
    private EntityComponent? entity;

    public override int CompareTo(ITwitchDataCollector? other) =>
        other is not DetailedCardTwitchDataCollector card ? 0 : place(entity).CompareTo(place(card.entity));

    protected override void dataChanged()
    {
        StopTasks();
        // Must come before the new card is read, since it also sets entity to null.
        unregister();

        if (!IsFeatureAvailable)
        {
            return;
        }

        entity = Data!.TryGetOne<EntityComponent>();

        if (entity is not null && !isValid(entity))
        {
            StartTask(waitForPlace());
        }
        else if (entity is not null || VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft)
        {
            register();
        }
    }

    // Only what is shown says where it belongs.
    protected override void onEnable()
    {
    }

    protected override void onDisable() => unregister();

    protected override void register()
    {
        if (entity?.Parent is { } pile && EntityUtil.IsHand(pile))
        {
            TwitchProvider!.RegisterHandItem(this);
            registeredInHand = true;
        }
        else
        {
            TwitchProvider!.RegisterPlaymatItem(this);
            registeredInPlaymat = true;
        }
    }

    protected override void unregister()
    {
        // The flags decide, not the card's parent: it may have left the hand since it was
        // registered.
        if (registeredInHand)
        {
            TwitchProvider!.UnregisterHandItem(this);
        }
        else if (registeredInPlaymat)
        {
            TwitchProvider!.UnregisterPlaymatItem(this);
        }

        (registeredInHand, registeredInPlaymat, entity) = (false, false, null);
    }

    /// <summary>
    /// The third card of a pile gives 2; no card or no pile gives -1 and sorts first.
    /// </summary>
    private static int place(EntityComponent? card) => card?.Parent is { } pile ? pile.Children.IndexOf(card) : -1;

    private static bool isValid(EntityComponent card) =>
        card.Parent is { } pile && EntityUtil.AreaOf(pile) is EntityUtil.HAND or EntityUtil.DISCARD or EntityUtil.DECK;

    /// <summary>Until the card lies where viewers may see more of it.</summary>
    private IEnumerator waitForPlace()
    {
        // Disabling clears entity through unregister, which ends the wait without registering.
        while (entity is { } card)
        {
            if (isValid(card))
            {
                register();
                yield break;
            }

            yield return null;
        }
    }
}
