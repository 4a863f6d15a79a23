namespace vrk.core.services;

/// <summary>Something needs a service that the loaded scenes don't have.</summary>
public sealed class MissingServiceException(string service) : InvalidOperationException($"Could not find {service}");
