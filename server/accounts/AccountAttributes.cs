namespace vantrel.server.accounts;

/// <summary>The numbers of the attributes that accounts have.</summary>
internal static class AccountAttributes
{
    /// <summary>In milliseconds since 1970.</summary>
    public const int CreatedOn = 10487;

    /// <summary>A map from the number of a setting to its value.</summary>
    public const int Settings = 10230;

    /// <summary>Counts what the client stored; absent as long as it stored nothing.</summary>
    public const int ClientStorageVersion = 10497;

    /// <summary>Whether the account service does not know the player.</summary>
    public const int IsGuest = 200005;

    public const int ScreenName = 10360;

    /// <summary>Tells players of the same name apart.</summary>
    public const int ScreenNameID = 10361;

    /// <summary>A map from the places of the player's emotes to the keys of their texts.</summary>
    public const int Emotes = 400655;
}
