namespace vantrel.navigation;

/// <summary>The game's screens. Texts and links that the server sends name them, and analytics report them by number.</summary>
public enum VtrScenes
{
    NONE = 0,
    AdvancedCampaign = 1,
    AvatarChoice = 3,
    CampaignSelect = 4,
    CardChanges = 5,
    Cinematic = 7,
    Collection = 8,
    DeckBuilder = 9,
    DeckBuilderDeckSelect = 10,

    /// <summary>Stands for <see cref="Landing"/> in demo mode.</summary>
    DemoLanding = 11,

    Draft = 12,
    Events = 13,
    GameDeckSelect = 14,

    /// <summary>The home screen.</summary>
    Landing = 15,

    League = 17,
    Login = 18,

    /// <summary>What the sign-in needs, beside its own screen.</summary>
    LoginSession = 19,

    /// <summary>Connects the services.</summary>
    Main = 20,

    PackOpening = 22,

    /// <summary>The match.</summary>
    Playmat = 23,

    Profile = 24,
    QuestProgression = 25,
    Reconnect = 26,
    Rewards = 27,
    Store = 30,
    ProductPreviewer = 31,
    TotemSelect = 32,
    Tournaments = 33,
    CardPreview = 35,
    Puzzles = 38,

    /// <summary>Between a match and the next screen.</summary>
    Curtain = 39,

    /// <summary>Where the player waits for an opponent.</summary>
    MatchQueue = 40,

    /// <summary>What a match needs before anything of it is seen.</summary>
    PlaymatListeners = 41,

    TournamentSelect = 42,

    /// <summary>Where the game begins.</summary>
    BundleLoader = 43,

    /// <summary>Fetches more content for a player who is signed in.</summary>
    DynamicContentScene = 45,

    CardSelect = 46,
    HeroSelect = 47,
    CrucibleDraft = 48,
    ChapterBattleSelect = 49,
    PlayChapterBattle = 50,
}
