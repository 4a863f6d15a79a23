using vantrel.cards.archetypes;
using vantrel.ui.values;
using vrk.core.account;

namespace vantrel.quests.views;

/// <summary>After the first win of a day: counts down to when the next one pays again.</summary>
public sealed class FirstVsWinQuestRenderer : Component
{
    /// <summary>Hidden as long as the first win is still to be had.</summary>
    [Authored]
    private SubscriptionProvider timer = null!;

    protected override void OnStarted()
    {
        var available = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.FirstWinAvailableTime).Value;
        var hasWon = available > SessionProvider.Find().ServerTimeNow;
        timer.SetActive(hasWon);

        if (hasWon)
        {
            timer.Data = new DataComposition(new CountdownTimerData(available!.Value, useLocalTime: false));
        }
    }
}
