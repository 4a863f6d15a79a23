namespace vrk.core.events;

/// <summary>Something was clicked. It goes up to the objects around it until one of them stops it.</summary>
public class ClickEvent(object clickSource) : BubbleEvent
{
    public object ClickSource { get; } = clickSource;
}
