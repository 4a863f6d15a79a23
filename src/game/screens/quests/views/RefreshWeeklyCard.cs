using System.Collections;

namespace vantrel.quests.views;

/// <summary>Asks for another card of the week once the present one has run out: at once, then every minute until there is one.</summary>
public sealed class RefreshWeeklyCard : Component
{
    private const float pause = 60;

    public void Refresh() => StartTask(ask());

    private static IEnumerator ask()
    {
        var provider = WeeklyCardProvider.Find();
        var old = provider.GetWeeklyCard();

        while (provider.GetWeeklyCard()?.ExpiresAt == old?.ExpiresAt)
        {
            provider.Refresh();
            yield return Pause.Seconds(pause);
        }
    }
}
