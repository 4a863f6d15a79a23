/*
 * Wraps the protocol message of the same name as a network event; ConvertFromProtobuf keeps the
 * given message itself, so later changes to it show here.
 */
using vrk.core.protobuf;

namespace vrk.core.progression;

/// <summary>All scenarios of the player's campaigns.</summary>
[ProtobufCounterpart(typeof(vrk.protocol.progression.AllScenarios), IsOverride = true)]
public sealed class AllScenarios : NetworkMessageEvent
{
    public vrk.protocol.progression.AllScenarios ProtoMessage { get; init; } = new();

    public static AllScenarios ConvertFromProtobuf(vrk.protocol.progression.AllScenarios message) => new() { ProtoMessage = message };
}
