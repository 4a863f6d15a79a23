namespace vantrel.match.messages;

/// <summary>An ability that waits on the stack has got other targets. It is silent from then on.</summary>
public sealed class VantrelModifyStackDisplay : StackDisplay;
