namespace vrk.core.match.messages;

/// <summary>The player is to see how somebody loses, before the game is over.</summary>
public sealed class AnimateGameEnd : GameMessage
{
    [JsonName("targetPlayer")]
    public EntityID? TargetPlayer { get; set; }

    /// <summary>The name of another effect than the usual one.</summary>
    [JsonName("animationOverride")]
    public string? AnimationOverride { get; set; }
}
