/*
 * Writes an archetype as Protocol Buffers fields: its ID in field 1, then one message in field 2
 * per attribute, in list order, with ProtoValue encoding the values.
 */
using System.Text.Json.Serialization;

namespace vantrel.server.wire;

/// <summary>A card or anything else that players can own, as all copies of it are.</summary>
internal sealed record Archetype([property: JsonPropertyName("archetypeID")] Guid ID, IReadOnlyList<GameAttribute> Attributes)
{
    public void Write(ProtoWriter writer)
    {
        writer.ID(1, ID);

        foreach (var attribute in Attributes)
        {
            writer.Message(2, written =>
            {
                // Zigzag encoding: the name 5 goes out as 10.
                written.SignedNumber(1, attribute.Name);
                written.Message(2, value => ProtoValue.Write(value, attribute.Value));

                // Null leaves the field out, whereas an original of 0 still writes a message with
                // its type.
                if (attribute.OriginalValue is { } original)
                {
                    written.Message(3, value => ProtoValue.Write(value, original));
                }

                if (attribute.ModValue is { } change)
                {
                    written.Message(4, value => ProtoValue.Write(value, change));
                }
            });
        }
    }
}
