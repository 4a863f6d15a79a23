namespace vrk.core.trading;

/// <summary>Another offer has been made for a lot.</summary>
public sealed class CounterCreated : NetworkMessageEvent;
