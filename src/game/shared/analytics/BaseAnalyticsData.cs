namespace vantrel.analytics;

/// <summary>Something worth knowing about how the game is used.</summary>
public abstract class BaseAnalyticsData;
