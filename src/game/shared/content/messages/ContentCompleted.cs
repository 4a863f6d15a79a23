namespace vantrel.content.messages;

/// <summary>All content that was asked for has been sent.</summary>
public sealed class ContentCompleted : NetworkMessageEvent;
