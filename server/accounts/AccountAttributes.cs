using vantrel.server.wire;

namespace vantrel.server.accounts;

/// <summary>The numbers of the attributes that accounts have.</summary>
internal static class AccountAttributes
{
    /// <summary>
    /// Which variant of the game the player has, by the experiment. In this one guests play as they like, and nobody has them register.
    /// </summary>
    public static readonly GameAttribute Cohorts = new(12018, new Dictionary<string, string>
    {
        ["16d49fab-a7f2-427a-8716-c07b31269cd0"] = "83e9e93c-9f11-4d14-989c-506bb8d8981b",
    });

    /// <summary>How many chests the player has opened, by their metals.</summary>
    public const int ChestsOpened = 400650;

    /// <summary>In milliseconds since 1970.</summary>
    public const int CreatedOn = 10487;

    /// <summary>A map from the number of a setting to its value.</summary>
    public const int Settings = 10230;

    /// <summary>Counts what the client stored; absent as long as it stored nothing.</summary>
    public const int ClientStorageVersion = 10497;

    /// <summary>Whether the account service does not know the player.</summary>
    public const int IsGuest = 200005;

    /// <summary>Whoever beats the player gets something for it, once. Only those who have a bounty on them have the attribute.</summary>
    public const int HasBounty = 40505;

    public const int ScreenName = 10360;

    /// <summary>Tells players of the same name apart.</summary>
    public const int ScreenNameID = 10361;

    /// <summary>What the player likes best, as a word.</summary>
    public const int PlayerType = 400656;

    /// <summary>What stands beside the player in matches.</summary>
    public const int Totem = 400850;

    /// <summary>Whether the player has had the choice of their first totem.</summary>
    public const int HasChosenTotem = 401000;

    /// <summary>The boards on which the player plays, one of them each match.</summary>
    public const int Boards = 400666;

    /// <summary>How many drafts the player has won matches in, by season. Under 0 stand all of them.</summary>
    public const int DraftWins = 40523;

    /// <summary>What staff may do with other people's matches, as words. Nobody else has it.</summary>
    public const int StaffRights = 10924;

    /// <summary>A map from the places of the player's emotes to the keys of their texts.</summary>
    public const int Emotes = 400655;
}
