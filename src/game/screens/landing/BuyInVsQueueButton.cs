/*
 * Clicked writes this button's queue into the data and dirtyUpdate sets the toggle from it, so the
 * data decides which button is on.
 */
using vantrel.tips;
using vrk.engine.ui;

namespace vantrel.landing;

/// <summary>Has the toggle beside it choose between ranked and casual matches.</summary>
public sealed class BuyInVsQueueButton : VersionedSubscriber<BuyInData>
{
    [Authored]
    private BuyInData.PVPQueue queue;

    public void Clicked(bool isOn)
    {
        // Switching off, or choosing the queue already set, writes nothing and raises no tip.
        if (isOn && Model is not null && Model.Queue != queue)
        {
            Log.Info($"Toggling PVP Queue mode:{queue}.");
            Model.Queue = queue;
            TipProvider.RaiseIfAny(TipProvider.Player_Toggles_Ranked_Practice);
        }
    }

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Toggle>().SetQuietly(Model!.Queue == queue);
}
