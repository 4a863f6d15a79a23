using vrk.core.serverData;

namespace vantrel.decks.model.messages;

/// <summary>Asks for the decks that the game shows without anybody owning them.</summary>
public sealed class GetDisplayDecks : CacheableDataRequest
{
    public override string DataType => "DisplayDecks";
}
