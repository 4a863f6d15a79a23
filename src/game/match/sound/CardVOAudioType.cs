namespace vantrel.match.sound;

/// <summary>What a voice belongs to.</summary>
public enum CardVOAudioType
{
    NONE = 0,
    ComingIntoPlay = 1,
    UnitAttacking = 2,
    UnitBeingHit = 3,
    Dying = 4,
    AbilitySource = 5,
    AbilityProjectile = 6,

    /// <summary>Drawn cards count as this too.</summary>
    AbilityResolution = 7,
}
