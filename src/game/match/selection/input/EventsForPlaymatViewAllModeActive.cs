namespace vantrel.match.selection.input;

/// <summary>Says when the player begins to look around the whole board by keys or a gamepad, and when that ends.</summary>
public sealed class EventsForPlaymatViewAllModeActive : Component
{
    [Authored]
    private MatchGamepadController controller = null!;

    [Authored]
    private SceneEvent<bool> onViewAllModeStateChanged = new();

    private bool? told;

    protected override void OnFrame()
    {
        var isActive = controller.ActiveAndEnabled && controller.ViewAllModeActive;

        if (isActive != told)
        {
            told = isActive;
            onViewAllModeStateChanged.Invoke(isActive);
        }
    }
}
