using vantrel.cards.data;

namespace vantrel.cards.render;

/// <summary>Raises an event for each card that comes, and again when it becomes premium or ordinary.</summary>
public sealed class FireEventsForPremiumState : VersionedSubscriber<CardTypeData>
{
    [Authored]
    private SceneEvent eventForNonPremium = new();

    [Authored]
    private SceneEvent eventForPremium = new();

    private bool cachedIsPremium;

    protected override void modelChanged() => fire();

    protected override void dirtyUpdate()
    {
        if (Model!.IsPremium != cachedIsPremium)
        {
            fire();
        }
    }

    private void fire()
    {
        cachedIsPremium = Model!.IsPremium;
        (cachedIsPremium ? eventForPremium : eventForNonPremium).Invoke();
    }
}
