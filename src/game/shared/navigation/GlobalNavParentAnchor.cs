namespace vantrel.navigation;

/// <summary>Stands on screens that the navigation bar belongs to. Its object is tagged as a service.</summary>
public sealed class GlobalNavParentAnchor : Component;
