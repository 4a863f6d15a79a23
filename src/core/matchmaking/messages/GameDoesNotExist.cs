using vrk.core.match.messages;

namespace vrk.core.matchmaking.messages;

/// <summary>
/// A match into which the player wanted, or to which they were called, is over or never begins. Not every server names it: then it is the one into which
/// they wanted.
/// </summary>
public sealed class GameDoesNotExist : GameMessage;
