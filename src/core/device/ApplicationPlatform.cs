namespace vrk.core.device;

/// <summary>What the client runs on. The game server uses the same numbers.</summary>
public enum ApplicationPlatform
{
    Desktop = 0,
    Android = 11,
    Switch = 32,
}
