namespace vrk.core.match.messages;

/// <summary>A message about one game. It waits until that game is the current one.</summary>
public interface IGameMessage
{
    GameID? GameID { get; }
}
