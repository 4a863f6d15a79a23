namespace vantrel.match.board;

/// <summary>Changes the light on the board as long as it is there. Its animator may change the values at any time.</summary>
public sealed class AnimateLight : Component
{
    private PlaymatLightingController? lightingController;

    /// <summary>Whoever has the highest one has the light.</summary>
    [Authored]
    public int Priority { get; set; }

    [Authored]
    public Color LightColor { get; set; } = Color.White;

    /// <summary>From 0, where the dark half is as bright as the other, to 1.</summary>
    [Authored]
    public float ShadowStrength { get; set; }

    [Authored]
    public float LightIntensity { get; set; }

    /// <summary>In degrees.</summary>
    [Authored]
    public Vector3 LightRotation { get; set; }

    protected override void OnEnabled()
    {
        lightingController = lightingController.Exists() ? lightingController : PlaymatLightingController.Find();
        lightingController.RegisterLightConfig(this);
    }

    /// <summary>Takes the light over as it is, so that it doesn't jump.</summary>
    protected override void OnStarted()
    {
        var light = lightingController!.PlaymatLight;
        (LightColor, ShadowStrength, LightIntensity, LightRotation) = (light.Color, light.ShadowStrength, light.Intensity, light.Rotation);
    }

    protected override void OnDisabled()
    {
        if (lightingController.Exists())
        {
            lightingController.UnregisterLightConfig(this);
        }
    }
}
