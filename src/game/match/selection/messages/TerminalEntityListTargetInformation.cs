using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>The player chooses entities. If they choose none, no other steps follow.</summary>
public sealed class TerminalEntityListTargetInformation : EntityListTargetInformation;
