namespace vantrel.analytics.messages;

/// <summary>Something worth knowing about how the game is used.</summary>
public abstract class BaseAnalyticsData;
