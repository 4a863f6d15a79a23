using System.Text.Json;
using vantrel.server.wire;

namespace vantrel.server.conversations.archetypes;

/// <summary>A card or anything else that players can own, as all copies of it are.</summary>
internal sealed record Archetype(Guid ID, params GameAttribute[] Attributes)
{
    public void Write(ProtoWriter writer)
    {
        writer.ID(1, ID);

        foreach (var attribute in Attributes)
        {
            writer.Message(2, written =>
            {
                written.SignedNumber(1, attribute.Name);
                written.Message(2, value => write(value, attribute.Value));
            });
        }
    }

    // The first field says of which type the value is, the others are one for each type.
    private static void write(ProtoWriter writer, object value)
    {
        switch (value)
        {
            // As JSON, which can stand for the key of a text that players read as well as for a plain text.
            case string text:
                writer.Number(1, 8);
                writer.Text(4, JsonSerializer.Serialize(text));
                break;

            case bool flag:
                writer.Number(1, 4);
                writer.Number(5, flag ? 1 : 0);
                break;

            case int number:
                writer.Number(1, 5);
                writer.Number(6, number);
                break;

            case Guid id:
                writer.Number(1, 7);
                writer.ID(8, id);
                break;

            default:
                throw new ArgumentException($"No attribute holds a {value.GetType()}.", nameof(value));
        }
    }
}
