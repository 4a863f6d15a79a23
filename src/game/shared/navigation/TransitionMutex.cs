namespace vantrel.navigation;

/// <summary>Lets the player change to one screen at a time.</summary>
public sealed class TransitionMutex : Component
{
    /// <summary>Where the player is going; none while they stay.</summary>
    public VtrScenes TransitioningTo { get; set; }

    public bool Transitioning => TransitioningTo != VtrScenes.NONE;
}
