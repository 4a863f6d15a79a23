namespace vantrel.ui.texts;

/// <summary>Holds a text for those below it that show it or show whether there is one.</summary>
public class ObjectText : Component
{
    [Authored]
    public string Text { get; set; } = "";
}
