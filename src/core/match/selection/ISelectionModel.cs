using vrk.core.match.messages;

namespace vrk.core.match.selection;

/// <summary>A match as it is, on which choices rest.</summary>
public interface ISelectionModel
{
    /// <summary>Takes over a game as the server describes it.</summary>
    void Initialize(SerializedGameState state);

    /// <summary>Does what a message says.</summary>
    void Apply(GameMessage message);
}
