namespace vrk.core.binding.circuits;

/// <summary>Passes its data on when it is asked to.</summary>
public class DataCompositionEvents : Subscriber
{
    [Authored]
    private KorrinEventForDataComp dataCompositionEvents = new();

    public void Event_FireEvent() => dataCompositionEvents.Invoke(Data);
}
