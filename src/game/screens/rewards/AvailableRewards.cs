/*
 * Matches the chests that notifications name with those in the collection, so that no chest is
 * offered twice. Get walks through the notifications and counts in committed the chests that
 * accepted rewards lay claim to; ownsChests turns down a reward that needs more than is left.
 * Chests beyond that count become orphan offers, so they can be collected only after the loop.
 * Each offer enters the list through tryAdd.
 */
using System.Runtime.InteropServices;
using vantrel.cards.archetypes;
using vantrel.store;
using vantrel.util;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.rewards;

/// <summary>All that the player has won and not seen yet. Nothing once the session has ended: they see it after the next sign-in.</summary>
public static class AvailableRewards
{
    /// <summary>Whether the server tells of anything that brings rewards.</summary>
    public static bool AnyNotifications() =>
        Notifications.Find() is { Initialized: true } notifications && notifications.All.Any(static notification => notification.Payload is IHasRewards);

    /// <summary>In the order in which they came; then each chest that nothing accounts for, unless its kind just didn't open.</summary>
    public static List<IHasRewards> Get()
    {
        var (collection, archetypes, offers) = (Collection.Find(), Archetypes.Find(), new List<IHasRewards>());
        var committed = new Dictionary<ArchetypeID, int>();

        // Without the notifications, chests that they account for would pass for orphans.
        if (!Notifications.Find().Initialized)
        {
            return offers;
        }

        foreach (var offer in Notifications.Find().All.Select(static notification => notification.Payload).OfType<IHasRewards>())
        {
            // An offer without rewards names no chests, so there is nothing to check.
            if (offer.Rewards is not { Count: > 0 } rewards)
            {
                tryAdd(offer, offers);
                continue;
            }

            foreach (var reward in rewards)
            {
                if (reward is not IRewardWithArchetypeIDs { ArchetypeIDs: var ids })
                {
                    tryAdd(offer, offers);
                }
                else if (ownsChests(ids ?? []) is { } chests)
                {
                    // One accepted reward brings in the whole offer. Further ones get here again,
                    // and tryAdd drops the repeat.
                    tryAdd(offer, offers);

                    foreach (var (id, count) in chests)
                    {
                        CollectionsMarshal.GetValueRefOrAddDefault(committed, id, out _) += count;
                    }
                }
            }
        }

        var orphans = collectOrphans();

        if (orphans.Count > 0)
        {
            Log.Info($"Found {orphans.Count} orphan rewards.");
            orphans.ForEach(orphan => tryAdd(orphan, offers));
        }

        return offers;

        // Null if there are fewer than it names: its chests were opened before, or have yet to come.
        Dictionary<ArchetypeID, int>? ownsChests(IReadOnlyList<ArchetypeID> ids)
        {
            var named = new Dictionary<ArchetypeID, int>();

            foreach (var id in ids.Where(archetypes.IsChest))
            {
                // Counts this reward's own repeats and earlier claims. With two owned and one
                // committed, a reward that names the chest twice needs 2, which passes, then 3,
                // which fails.
                var needed = ++CollectionsMarshal.GetValueRefOrAddDefault(named, id, out _) + committed.GetValueOrDefault(id);

                if (collection.GetTotalCount(id) < needed)
                {
                    Log.Warning($"Invalidating because user does not have {needed} of {id}");
                    return null;
                }
            }

            return named;
        }

        // Three owned and one committed give two offers. Math.Max is there because Range throws on
        // a negative count.
        List<FakeOrphanRewardOffer> collectOrphans() =>
        [
            .. archetypes.GetArchetypesWithMatchingAttribute<ProductTypes?>(VantrelAttributes.ProductType, ProductTypes.Trophy)
                .Select(static chest => chest.ArchetypeID)
                .Where(id => archetypes.IsValidArchetypeID(id) && !OpenChestCommand.StaysClosed(id))
                .SelectMany(id => Enumerable.Range(0, Math.Max(0, collection.GetTotalCount(id) - committed.GetValueOrDefault(id)))
                    .Select(_ => new FakeOrphanRewardOffer(id))),
        ];
    }

    private static void tryAdd(IHasRewards offer, List<IHasRewards> offers)
    {
        if (offers.Contains(offer))
        {
            return;
        }

        // A single chest without identifiers keeps out the whole offer, with whatever else it
        // brings.
        if (offer.Rewards?.OfType<VantrelChestReward>().Any(static chest => chest.ArchIDs is null) == true)
        {
            Log.Error("trying to add a reward with an invalid (empty) chest");
            return;
        }

        offers.Add(offer);
    }
}
