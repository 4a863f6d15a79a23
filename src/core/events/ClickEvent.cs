namespace vrk.core.events;

public class ClickEvent(object clickSource) : BubbleEvent
{
    public object ClickSource { get; } = clickSource;
}
