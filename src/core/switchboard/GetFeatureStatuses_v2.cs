namespace vrk.core.switchboard;

/// <summary>Asks which features are on. The answer is <see cref="AllFeatureStatuses_v2"/>.</summary>
[VrkJsonMessage]
public sealed class GetFeatureStatuses_v2;
