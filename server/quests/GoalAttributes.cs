namespace vantrel.server.quests;

/// <summary>The numbers of the attributes that have to do with goals: their own, and those that accounts have because of them.</summary>
internal static class GoalAttributes
{
    public const int Rewards = 10630;
    public const int Description = 10060;
    public const int ImageURL = 10510;
    public const int DailyQuest = 400570;

    /// <summary>What an achievement is worth.</summary>
    public const int Points = 401010;

    /// <summary>What clients mark on the way there.</summary>
    public const int HintTags = 11041;

    /// <summary>Clients don't tell of it before it is reached.</summary>
    public const int Hidden = 10090;

    /// <summary>The step before.</summary>
    public const int Parent = 400992;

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
