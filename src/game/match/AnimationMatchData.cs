namespace vantrel.match;

/// <summary>The match as the player sees it, which lags behind what has happened.</summary>
public sealed class AnimationMatchData : Component
{
    /// <summary>Null until the match is known.</summary>
    public VantrelEntities? Entities { get; set; }
}
