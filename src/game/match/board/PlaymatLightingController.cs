namespace vantrel.match.board;

/// <summary>Gives the board's light what the most important of all that want to change it say.</summary>
public sealed class PlaymatLightingController : Component
{
    private readonly List<AnimateLight> registeredLightConfigs = [];
    private AnimateLight? currentLightConfig;

    [Authored("playmatLight")]
    public PlaymatLight PlaymatLight { get; private set; } = null!;

    public static PlaymatLightingController Find() => Finder.FindOrThrow<PlaymatLightingController>();

    /// <summary>Among equals the first keeps the light.</summary>
    public void RegisterLightConfig(AnimateLight config)
    {
        if (registeredLightConfigs.Contains(config))
        {
            return;
        }

        registeredLightConfigs.Add(config);

        if (!currentLightConfig.Exists() || currentLightConfig.Priority < config.Priority)
        {
            currentLightConfig = config;
        }
    }

    /// <summary>With nobody left the light stays as it is.</summary>
    public void UnregisterLightConfig(AnimateLight config)
    {
        if (registeredLightConfigs.Remove(config) && currentLightConfig == config)
        {
            currentLightConfig = registeredLightConfigs.MaxBy(static other => other.Priority);
        }
    }

    protected override void OnLateFrame()
    {
        if (currentLightConfig is var config && config.Exists())
        {
            PlaymatLight.Set(config.LightColor, config.ShadowStrength, config.LightIntensity, config.LightRotation);
        }
    }
}
