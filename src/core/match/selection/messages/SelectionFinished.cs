using vrk.core.match.messages;

namespace vrk.core.match.selection.messages;

/// <summary>Nothing is asked any more.</summary>
public sealed class SelectionFinished : GameMessage;
