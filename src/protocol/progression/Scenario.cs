/*
 * Describes one scenario by its identifier, its attributes, two texts of requirements and the
 * scenarios after it. Children are held as identifiers, not as nested scenarios, so finding the
 * objects is up to whoever holds the lists.
 */
namespace vrk.protocol.progression;

/// <summary>A step of a campaign.</summary>
[MessageName("vrk.Protobuf.Progression.Scenario")]
public sealed class Scenario : Message
{
    public UUID? scenarioID;
    public readonly List<Attribute> attributes = [];

    /// <summary>The scenarios that follow this one.</summary>
    public readonly List<UUID> children = [];

    public string entryRequirements = "";
    public string completionRequirements = "";

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: scenarioID = reader.ReadMessage(scenarioID ?? new()); break;
            case 2: reader.AddMessage(attributes, new()); break;
            case 3: reader.AddMessage(children, new()); break;
            // ReadString may return an object shared with other messages if the text has 1 to 24
            // bytes. A repeated field replaces the earlier text.
            case 4: entryRequirements = reader.ReadString(); break;
            case 5: completionRequirements = reader.ReadString(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, scenarioID);
        writer.WriteMessages(2, attributes);
        writer.WriteMessages(3, children);
        writer.WriteUnlessEmpty(4, entryRequirements);
        writer.WriteUnlessEmpty(5, completionRequirements);
        base.WriteFields(writer);
    }
}
