using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Lets clips change what a camera sees: its angle, or how much it shows if it has no perspective.</summary>
public sealed class AnimateCamera : Component
{
    /// <summary>Null for the scene's main camera, whose values it begins with.</summary>
    [Authored]
    private Camera? animateCamera;

    [Authored]
    private bool cameraIsOrthographic;

    [Authored]
    public float OrthoSize { get; set; } = 5;

    /// <summary>In degrees.</summary>
    [Authored]
    public float PerspFOV { get; set; } = 60;

    protected override void OnCreated()
    {
        if (animateCamera.Exists())
        {
            return;
        }

        animateCamera = Camera.Main;

        if (animateCamera.Exists())
        {
            (OrthoSize, PerspFOV) = (animateCamera.Size, animateCamera.FieldOfView);
        }
        else
        {
            Log.Warning("MainCamera, no camera found", this);
        }
    }

    /// <summary>After the clips of this frame.</summary>
    protected override void OnLateFrame()
    {
        if (!animateCamera.Exists())
        {
            return;
        }

        if (cameraIsOrthographic && animateCamera.Size != OrthoSize)
        {
            (animateCamera.Orthographic, animateCamera.Size) = (true, OrthoSize);
        }
        else if (!cameraIsOrthographic && animateCamera.FieldOfView != PerspFOV)
        {
            (animateCamera.Orthographic, animateCamera.FieldOfView) = (false, PerspFOV);
        }
    }
}
