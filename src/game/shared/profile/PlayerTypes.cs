namespace vantrel.profile;

/// <summary>What a player says they like best.</summary>
public enum PlayerTypes
{
    Unset = 0,
    Warrior = 1,
    Explorer = 2,
    Mystic = 3,
    Tinker = 4,
    Unknown = 5,
}
