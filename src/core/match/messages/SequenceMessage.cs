/*
 * Wraps a game message with a sequence identifier, and answers for its game through the message
 * inside.
 */
namespace vrk.core.match.messages;

/// <summary>How messages about a game travel.</summary>
public sealed class SequenceMessage : NetworkMessageEvent, IGameMessage
{
    [JsonName("sequenceID")]
    public SequenceID? SequenceID { get; set; }

    [JsonName("msg")]
    public GameMessage? Msg { get; set; }

    /// <summary>
    /// Null without an inner message, too.
    /// </summary>
    public GameID? GameID => Msg?.GameID;

    public override string ToString() => $"Sequence {SequenceID}: {Msg}";
}
