using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Shows an object while the text on its own says anything.</summary>
public sealed class EnableWithTextContent : Component
{
    [Authored]
    private SceneObject enabledObject = null!;

    private Text text = null!;

    protected override void OnCreated() => text = this.GetComponentOrThrow<Text>();

    protected override void OnFrame()
    {
        if (enabledObject.ActiveSelf != text.Value.Length > 0)
        {
            enabledObject.SetActive(text.Value.Length > 0);
        }
    }
}
