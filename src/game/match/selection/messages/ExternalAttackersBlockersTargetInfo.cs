using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The enemy player, in an attack that the client has begun by itself.</summary>
public sealed class ExternalAttackersBlockersTargetInfo : TargetInfo;
