namespace vrk.core.sound;

/// <summary>Where a sound that begins at an object is heard.</summary>
public enum PlayAudioLocation
{
    /// <summary>Everywhere alike.</summary>
    Default = 0,

    /// <summary>Where the object is at the beginning.</summary>
    StartAtTransform = 1,

    /// <summary>Where the object is at any time.</summary>
    FollowTransform = 2,
}
