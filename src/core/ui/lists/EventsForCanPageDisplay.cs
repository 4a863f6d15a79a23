namespace vrk.core.ui.lists;

/// <summary>Tells whether the display on its object can go on and back: at the beginning and whenever that changes.</summary>
public class EventsForCanPageDisplay : VersionedView<IPaginatedDisplay>
{
    [Authored]
    private KorrinEventBool onCanDecrement { get; } = new();

    [Authored]
    private KorrinEventBool onCanIncrement { get; } = new();

    private bool? cachedCanDecrement;
    private bool? cachedCanIncrement;

    protected override void OnStarted()
    {
        Model = this.GetMonoInterfaceOrThrow<IPaginatedDisplay>();
        base.OnStarted();
    }

    protected override void dirtyUpdate()
    {
        tell(Model!.CanDecrementDisplay, ref cachedCanDecrement, onCanDecrement);
        tell(Model.CanIncrementDisplay, ref cachedCanIncrement, onCanIncrement);
    }

    private static void tell(bool can, ref bool? told, KorrinEventBool changed)
    {
        if (can != told)
        {
            told = can;
            changed.Invoke(can);
        }
    }
}
