namespace vrk.core.input;

/// <summary>A press that had moved some way is over.</summary>
public class DragEndedEvent(Press press) : PressEvent(press);
