namespace vantrel.server.matches.telling;

/// <summary>The numbers of the attributes that only matches have.</summary>
internal static class MatchAttributes
{
    /// <summary>How many cards lie in a pile, hidden ones included.</summary>
    public const int NumChildren = 10171;

    public const int Timers = 10950;
    public const int InPlay = 10110;
    public const int Phase = 400000;
    public const int SuppressedEffects = 400040;
    public const int Statuses = 400050;

    /// <summary>Marks what dies of the damage that it just took.</summary>
    public const int DeathInfo = 400070;

    public const int MaxPower = 400090;
    public const int Power = 400100;
    public const int MainPhaseNumber = 400140;
    public const int Influence = 400151;
    public const int AvatarID = 400197;
    public const int AvatarGameText = 400198;
    public const int ControllingPlayer = 400210;
    public const int RoundNumber = 400370;

    /// <summary>The damage that an attacker has left for its blockers.</summary>
    public const int AttackerAmount = 400510;

    /// <summary>How far an ability has counted, and up to where.</summary>
    public const int Counted = 400591;

    public const int CountsTo = 400594;

    /// <summary>What clients should show of a card beside its numbers.</summary>
    public const int VisualTags = 402113;

    /// <summary>Whether a card needs none of the influence that its cost shows.</summary>
    public const int StrippedPips = 401100;

    public const int CardBack = 400657;

    /// <summary>The board on which a player sees the match.</summary>
    public const int Board = 400665;

    public const int TotemLevel = 401038;

    /// <summary>The names of the moods that the table has.</summary>
    public const int PlaymatAmbience = 404023;

    /// <summary>By the actions of a player that are those of a relic.</summary>
    public const int RelicsOfActions = 400661;

    /// <summary>A player's league and step, by ladders.</summary>
    public static readonly Dictionary<string, (int League, int Step)> Ranks = new()
    {
        ["Constructed"] = (400645, 400643),
        ["Draft"] = (400646, 400644),
        ["Expedition"] = (4006451, 4006431),
    };

    public const int UsedPlans = 402180;

    /// <summary>1 of the ability with a site's plans, once the last one was carried out.</summary>
    public const int PlansCompleted = 402181;

    /// <summary>The same of the site itself.</summary>
    public const int SiteCompleted = 400592;
}
