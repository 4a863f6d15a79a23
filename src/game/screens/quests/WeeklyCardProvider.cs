using vrk.core.serverData;

namespace vantrel.quests;

/// <summary>The card that the player can win this week.</summary>
[LoadedAtSignIn]
public sealed class WeeklyCardProvider : ServerData<WeeklyCardProgress>
{
    private WeeklyCardProgress? weeklyCard;

    public bool HasWeeklyCard => weeklyCard is { Active: true };

    /// <summary>Whether what the player does now counts.</summary>
    public bool WeeklyCardAvailable => weeklyCard is { Earnable: true, IsEarned: false };

    public static WeeklyCardProvider Find() => Finder.FindOrThrow<WeeklyCardProvider>();

    /// <summary>None before the server has told it.</summary>
    public WeeklyCardProgress? GetWeeklyCard() => weeklyCard;

    public void UpdateWeeklyCard(WeeklyCardProgress progress)
    {
        weeklyCard = progress;
        markDirty();
    }

    /// <summary>The player has just won it.</summary>
    public void ProgressMade(int earned, long expiresAt)
    {
        if (weeklyCard is not null)
        {
            (weeklyCard.Earned, weeklyCard.ExpiresAt) = (earned, expiresAt);
        }
    }

    protected override void ask() => session.WriteSimpleMessage("GetWeeklyCardProgress");

    protected override void take(WeeklyCardProgress answer) => weeklyCard = answer;

    protected override void forget() => weeklyCard = null;
}
