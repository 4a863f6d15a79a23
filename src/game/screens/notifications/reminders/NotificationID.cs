namespace vantrel.notifications.reminders;

/// <summary>What players can be reminded of while the game is closed. There is at most one reminder of each kind.</summary>
public enum NotificationID
{
    /// <summary>Only for reports: all of them.</summary>
    All = -1,
    Cheat = 0,
    ThemeDeck = 1,
    SeasonEnd = 2,
    FinishCampaign = 3,
    ForgeTicket = 4,
    AccountDrivenProduct = 5,
}
