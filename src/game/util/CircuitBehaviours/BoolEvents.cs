namespace vantrel.util.CircuitBehaviours;

/// <inheritdoc/>
public class BoolEvents : vrk.core.util.CircuitBehaviours.BoolEvents;
