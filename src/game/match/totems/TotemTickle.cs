using vrk.core.match;

namespace vantrel.match.totems;

/// <summary>The player pokes a totem. The opponent sees what comes of it.</summary>
/// <param name="gameID">The game.</param>
/// <param name="interacter">The player.</param>
/// <param name="totemPlayer">Whose totem it is.</param>
/// <param name="tickleSpot">Where: what the totem does is called the same.</param>
[VrkJsonMessage]
public sealed class TotemTickle(GameID gameID, EntityID interacter, EntityID totemPlayer, string tickleSpot)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;

    [JsonName("interacter")]
    public EntityID Interacter => interacter;

    [JsonName("totemPlayer")]
    public EntityID TotemPlayer => totemPlayer;

    [JsonName("tickleSpot")]
    public string TickleSpot => tickleSpot;
}
