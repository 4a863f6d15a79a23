namespace vantrel.server.quests;

/// <summary>The numbers of the attributes that have to do with goals: their own, and those that accounts have because of them.</summary>
internal static class GoalAttributes
{
    public const int Rewards = 10630;
    public const int ImageURL = 10510;
    public const int DailyQuest = 400570;

    /// <summary>Only a beginner's quests have one.</summary>
    public const int OnboardingQuestNumber = 400571;

    /// <summary>Of an account: the identifiers of its quests.</summary>
    public const int CurrentDailyQuests = 400540;

    /// <summary>When the account got its last quest with a deck, in milliseconds since 1970.</summary>
    public const int DeckQuestGrant = 401400;

    public const int NextDeckQuest = 401401;

    /// <summary>From when on a win is the day's first one again.</summary>
    public const int FirstWinAvailableTime = 401021;

    /// <summary>Wins since the day began, as far as there was one.</summary>
    public const int WinsToday = 400821;
}
