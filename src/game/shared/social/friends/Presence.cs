namespace vantrel.social.friends;

/// <summary>How a player is. Messages call it by its name.</summary>
public enum Presence
{
    NONE = 0,
    Offline = 1,
    Online = 2,
    InGame = 3,
    Away = 4,
    Observing = 5,
}
