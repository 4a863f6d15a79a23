namespace vrk.core.input.modules;

/// <summary>Says when one kind of devices comes into use, and when another one.</summary>
public sealed class EventsForInputModuleActivation : InputModuleTypeView
{
    [Authored]
    private SceneEvent<bool>? onModuleActiveStateChange;

    private bool? told;

    protected override void show(bool isUsed)
    {
        if (told != isUsed)
        {
            told = isUsed;
            onModuleActiveStateChange?.Invoke(isUsed);
        }
    }
}
