namespace vrk.core.trading;

/// <summary>Somebody will look at the trade.</summary>
public sealed class TradeReported : NetworkMessageEvent;
