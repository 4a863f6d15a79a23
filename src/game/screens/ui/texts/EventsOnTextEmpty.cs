using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Tells whether a text is empty: once as it starts, and whenever that changes. A missing text is empty.</summary>
public sealed class EventsOnTextEmpty : Component
{
    [Authored]
    private Text? checkText;

    private bool wasEmpty;

    [Authored]
    public SceneEvent<bool> OnTextEmpty { get; } = new();

    private bool isEmpty => !checkText.Exists() || checkText.Value.Length == 0;

    protected override void OnStarted() => tell();

    protected override void OnFrame()
    {
        if (isEmpty != wasEmpty)
        {
            tell();
        }
    }

    private void tell()
    {
        wasEmpty = isEmpty;
        OnTextEmpty.Invoke(wasEmpty);
    }
}
