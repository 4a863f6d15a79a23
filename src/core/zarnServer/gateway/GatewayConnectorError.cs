namespace vrk.core.zarnServer.gateway;

/// <summary>Why there is no session.</summary>
public readonly record struct GatewayConnectorError(LocalizedString Reason);
