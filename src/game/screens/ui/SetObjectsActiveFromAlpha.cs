using vrk.engine.drawing;

namespace vantrel.ui;

/// <summary>Switches objects off while the <see cref="Group"/> above is faded out, so that they cost nothing and take no input.</summary>
public sealed class SetObjectsActiveFromAlpha : Component
{
    [Authored]
    private List<SceneObject> objects = [];

    [Authored]
    private float visibilityThreshold = 0.01f;

    private Group group = null!;
    private bool? isVisible;

    protected override void OnStarted()
    {
        group = Object.GetComponentInParents<Group>()!;
        update();
    }

    protected override void OnFrame() => update();

    private void update()
    {
        if (isVisible == group.Opacity > visibilityThreshold)
        {
            return;
        }

        isVisible = group.Opacity > visibilityThreshold;

        foreach (var other in objects)
        {
            other.SetActive(isVisible.Value);
        }
    }
}
