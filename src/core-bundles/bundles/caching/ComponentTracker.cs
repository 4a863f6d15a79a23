namespace vrk.z4bundles.bundles.caching;

/// <inheritdoc/>
public class ComponentTracker(Component component) : ObjectTracker(component);
