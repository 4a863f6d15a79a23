using vantrel.preferences;
using vrk.core.notifications;

namespace vantrel.social.chat;

/// <summary>
/// The decks that friends have sent and the player has seen. The latest stay in their conversations, also once the game is closed: players may take one
/// another day, and nobody says that they don't want one.
/// </summary>
public static class SentDecks
{
    private const int most = 10;

    private static string[] seen => Prefs.Instance.SeenSentDecks.Get().Get().Split('|', StringSplitOptions.RemoveEmptyEntries);

    public static bool IsSeen(NotificationID deck) => seen.Contains($"{deck}");

    public static void See(NotificationID deck)
    {
        string[] all = [.. seen.Except([$"{deck}"]), $"{deck}"];
        Prefs.Instance.SeenSentDecks.Set(string.Join('|', all.TakeLast(most)));

        if (Finder.TryFind(out Notifications? notifications) && notifications.Initialized)
        {
            foreach (var old in all.SkipLast(most))
            {
                notifications.Acknowledge(new NotificationID(old));
            }
        }
    }
}
