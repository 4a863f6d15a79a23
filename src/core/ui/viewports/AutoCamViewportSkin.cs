using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>Gives the <see cref="VersionedViewport"/> on its object a camera of its own. A <see cref="ViewportScroll"/> puts something before it.</summary>
public sealed class AutoCamViewportSkin : Component
{
    [Authored]
    private bool isOrthoCamera = true;

    /// <summary>Half the height of what is seen.</summary>
    [Authored]
    private float cameraOrthoSize = 1;

    /// <summary>In degrees.</summary>
    [Authored]
    private float cameraPerspectiveFieldOfView = 60;

    [Authored]
    private float cameraPerspectiveNear = 0.3f;

    [Authored]
    private float cameraFar = 10;

    private Camera? camera;

    protected override void OnCreated()
    {
        camera = isOrthoCamera
            ? ViewportManager.CreateOrtho(cameraOrthoSize, 0, cameraFar)
            : ViewportManager.CreatePerspective(cameraPerspectiveFieldOfView, cameraPerspectiveNear, cameraFar);
        this.GetComponentOrThrow<VersionedViewport>().Camera = camera.Object.AddComponent<VersionedViewportCamera>();
    }

    protected override void OnDestroyed()
    {
        if (camera.Exists())
        {
            camera.Object.Destroy();
        }
    }
}
