/*
 * Opens the authored text as a ScrollableTextPrompt in the authored scope; unlike in
 * DisplayBinaryPrompt, an empty title is passed on as it is.
 */
namespace vantrel.prompts.behaviours;

/// <summary>For a button that opens a long text.</summary>
public sealed class DisplayTextPrompt : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Session;

    [Authored]
    private string title = "";

    [Authored]
    private string message = "";

    public void Event_DisplayTextPrompt() =>
        CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new ScrollableTextPrompt(message, title)));
}
