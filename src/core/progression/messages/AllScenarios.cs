/*
 * Carries the server's scenario lists, still in their protobuf form, to Scenarios.
 */
using vrk.core.protobuf;

namespace vrk.core.progression.messages;

/// <summary>All scenarios of the player's campaigns.</summary>
[ProtobufCounterpart(typeof(Protobuf.Progression.AllScenarios), IsOverride = true)]
public sealed class AllScenarios : NetworkMessageEvent
{
    public Protobuf.Progression.AllScenarios ProtoMessage { get; init; } = new();

    /// <summary>
    /// ProtobufProcessor finds this by name and parameter type through reflection; under another
    /// name, messages would stay unconverted.
    /// </summary>
    public static AllScenarios ConvertFromProtobuf(Protobuf.Progression.AllScenarios message) => new() { ProtoMessage = message };
}
