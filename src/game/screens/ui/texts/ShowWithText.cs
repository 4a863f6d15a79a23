namespace vantrel.ui.texts;

/// <summary>Shows an object while the <see cref="ObjectText"/> above has a text, or while it has none.</summary>
public sealed class ShowWithText : Component
{
    [Authored]
    public bool ShowIfText = true;

    [Authored("object")]
    public SceneObject ShownObject = null!;

    private ObjectText text = null!;

    protected override void OnCreated() => text = Object.GetComponentInParents<ObjectText>()!;

    protected override void OnFrame()
    {
        var isWanted = string.IsNullOrEmpty(text.Text) != ShowIfText;

        if (ShownObject.ActiveSelf != isWanted)
        {
            ShownObject.SetActive(isWanted);
        }
    }
}
