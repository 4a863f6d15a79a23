using vrk.core.localization;

namespace vrk.core.zarnServer.connectors;

/// <summary>Why there is no session.</summary>
public readonly record struct GatewayConnectorError(LocalizedString Reason);
