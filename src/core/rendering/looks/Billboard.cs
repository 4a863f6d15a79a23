using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>Faces the way that the camera looks, so that it is never seen from the side.</summary>
public sealed class Billboard : Component
{
    protected override void OnLateFrame()
    {
        if (Camera.Main is var camera && camera.Exists() && Transform.Rotation != camera.Transform.Rotation)
        {
            Transform.Rotation = camera.Transform.Rotation;
        }
    }
}
