using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.diagnostics;

/// <summary>A line of the hierarchy view: an object's name, and a switch for its own active flag.</summary>
public sealed class HierarchyItemRenderer : Component
{
    private const float ACTIVE_ALPHA = 1;
    private const float INACTIVE_ALPHA = 0.5f;

    [Authored]
    private Text nameLabel = null!;

    [Authored]
    private Toggle activeToggle = null!;

    [Authored]
    private RowLayout layoutGroup = null!;

    [Authored]
    private Group canvasGroup = null!;

    private SceneObject? linkedGameObject;

    public Toggle ActiveToggle => activeToggle;

    public SceneObject LinkedGameObject
    {
        set
        {
            linkedGameObject = value;
            nameLabel.Value = value.Name;
            follow(value);
        }
    }

    public void SetIndent(float indentValue) => layoutGroup.Padding = layoutGroup.Padding with { Left = indentValue };

    public void ToggleChanged(bool toggleState)
    {
        if (linkedGameObject.Exists())
        {
            linkedGameObject.SetActive(toggleState);
        }
    }

    protected override void OnStarted() => activeToggle.OnChanged.AddListener(ToggleChanged);

    protected override void OnFrame()
    {
        if (linkedGameObject.Exists())
        {
            follow(linkedGameObject);
        }
    }

    private void follow(SceneObject shown)
    {
        activeToggle.SetQuietly(shown.ActiveSelf);
        canvasGroup.Opacity = shown.ActiveInHierarchy ? ACTIVE_ALPHA : INACTIVE_ALPHA;
    }
}
