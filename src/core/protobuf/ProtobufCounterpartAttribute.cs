using vrk.core.startup;

namespace vrk.core.protobuf;

/// <summary>Marks the class that stands for a Protocol Buffers message in the rest of the program.</summary>
[AttributeUsage(AttributeTargets.Class)]
[RegisteredAtStartup]
public sealed class ProtobufCounterpartAttribute(Type counterpart) : Attribute
{
    public Type Counterpart { get; } = counterpart;

    /// <summary>Takes the place of another class for the same message.</summary>
    public bool IsOverride { get; init; }
}
