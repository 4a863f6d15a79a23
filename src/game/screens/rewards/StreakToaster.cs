/*
 * Puts up one instance of the streak view for a match that has streak data, and takes it down
 * again on Hide. Call Hide before another Show, which would otherwise lose hold of the earlier
 * instance.
 */
using vantrel.match.messages;
using vantrel.quests;
using vrk.core.binding.instantiation;

namespace vantrel.rewards;

/// <summary>Shows beside the rewards of a match which win of the day it was.</summary>
public sealed class StreakToaster : Component
{
    [Authored]
    private SubscriptionProvider prefab = null!;

    private SubscriptionProvider? instance;

    public void Show(VantrelGameCompleted match)
    {
        if (match.StreakData is { } streak)
        {
            instance = InstantiateUtil.Instantiate(prefab, Transform, zeroTransform: false);
            instance.Data = new DataComposition(new StreakData(streak));
        }
    }

    public void Hide()
    {
        if (instance.Exists())
        {
            instance.Object.Destroy();
        }

        // Cleared so that a second Hide finds nothing to destroy.
        instance = null;
    }
}
