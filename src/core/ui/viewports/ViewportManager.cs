using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>
/// Makes cameras for windows. They stand in a row far from everything else, each of them beyond the reach of the one before, so that none
/// sees what another one is to show. What a camera sees is put below it.
/// </summary>
public sealed class ViewportManager : Component
{
    private const string OriginName = "ViewportCameras";

    /// <summary>Between what two cameras see.</summary>
    private const float Gap = 0.01f;

    private static readonly Vector3 DefaultPosition = new(0, 0, -500);

    private readonly List<Camera> cameras = [];
    private SceneObject? _origin;

    public static ViewportManager Find() => Finder.FindOrThrow<ViewportManager>();

    /// <param name="fieldOfView">In degrees.</param>
    /// <param name="near">Of the nearest thing that it sees.</param>
    /// <param name="far">Of the farthest.</param>
    public static Camera CreatePerspective(float fieldOfView, float near, float far)
    {
        var camera = Find().add("PerspectiveCamera", near, far);
        camera.FieldOfView = fieldOfView;
        return camera;
    }

    /// <param name="orthographicSize">Half the height of what it sees.</param>
    /// <inheritdoc cref="CreatePerspective"/>
    public static Camera CreateOrtho(float orthographicSize, float near, float far)
    {
        var camera = Find().add("OrthoCamera", near, far);
        (camera.Orthographic, camera.Size) = (true, orthographicSize);
        return camera;
    }

    private Camera add(string name, float near, float far)
    {
        if (!_origin.Exists())
        {
            _origin = new SceneObject(OriginName);
            _origin.Transform.Position = DefaultPosition;
            _origin.Transform.Rotation = Rotations.About(Vector3.UnitY, 180);
        }

        var holder = new SceneObject(name);
        holder.Transform.SetParent(_origin.Transform, keepWorldPose: false);
        var camera = holder.AddComponent<Camera>();
        (camera.Enabled, camera.Near, camera.Far) = (false, MathF.Max(near, 0), far);
        cameras.Add(camera);
        defragCameras();
        return camera;
    }

    /// <summary>Moves all up to where others have gone.</summary>
    private void defragCameras()
    {
        cameras.RemoveAll(static camera => !camera.Exists());
        var z = 0f;

        foreach (var camera in cameras)
        {
            camera.Transform.LocalPosition = new Vector3(0, 0, z);
            z += camera.Far + Gap;
        }
    }
}
