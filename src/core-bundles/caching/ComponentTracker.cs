namespace vrk.core.bundles.caching;

/// <inheritdoc/>
public class ComponentTracker(Component component) : ObjectTracker(component);
