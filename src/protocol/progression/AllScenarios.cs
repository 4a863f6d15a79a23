/*
 * Sorts scenarios into four lists that share one element type and differ only by field number. A
 * scenario in two lists is written in full twice, and reads back as two separate objects.
 */
namespace vrk.protocol.progression;

/// <summary>All scenarios, by what the player may do with them.</summary>
[MessageName("vrk.Protobuf.Progression.AllScenarios")]
public sealed class AllScenarios : Message
{
    public readonly List<Scenario> completed = [];
    public readonly List<Scenario> available = [];
    public readonly List<Scenario> unavailable = [];
    public readonly List<Scenario> roots = [];

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: reader.AddMessage(completed, new()); break;
            case 2: reader.AddMessage(available, new()); break;
            case 3: reader.AddMessage(unavailable, new()); break;
            case 4: reader.AddMessage(roots, new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        // An empty list writes nothing at all. Swapping two numbers here without doing so in
        // ReadField would move scenarios to another list, with no error.
        writer.WriteMessages(1, completed);
        writer.WriteMessages(2, available);
        writer.WriteMessages(3, unavailable);
        writer.WriteMessages(4, roots);
        base.WriteFields(writer);
    }
}
