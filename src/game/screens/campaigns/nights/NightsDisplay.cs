using System.Collections;
using vantrel.ui.lists;

namespace vantrel.campaigns.nights;

/// <summary>Shows something of the nights beside each other, and anew whenever the server tells more of them.</summary>
public abstract class NightsDisplay : FittingItemDisplay
{
    private ulong shownNights;

    protected HandleChapterBattleData nights { get; private set; } = null!;

    protected override IEnumerator start()
    {
        nights = Finder.FindOrThrow<HandleChapterBattleData>();
        return base.start();
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        if (nights.Exists() && shownNights != nights.Version)
        {
            shownNights = nights.Version;
            rebuild();
        }
    }
}
