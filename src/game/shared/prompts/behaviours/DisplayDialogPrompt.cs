namespace vantrel.prompts.behaviours;

/// <summary>For a button that opens a window.</summary>
public sealed class DisplayDialogPrompt : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Session;

    /// <summary>The tag of its template.</summary>
    [Authored]
    private string promptName = "";

    public void Event_DisplayDialog() => Event_DisplayDialog(promptName);

    public void Event_DisplayDialog(string tag) => CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new PrefabDialogPrompt(tag)));
}
