/*
 * Encodes a value as fields of the message that the caller has open. Its runtime type picks the
 * case, which writes a type number into field 1 and then the value into a field that suits it;
 * arrays recurse, with a nested message per element.
 */
using System.Text;
using System.Text.Json;

namespace vantrel.server.wire;

/// <summary>A value of any type. The first field says of which, the others are one for each type.</summary>
internal static class ProtoValue
{
    private const int type = 1;

    public static void Write(ProtoWriter writer, object value)
    {
        switch (value)
        {
            case string text:
                writer.Number(type, 3);
                writer.Text(4, text);
                break;

            case Enum member:
                writer.Number(type, 3);
                writer.Text(4, member.ToString());
                break;

            case bool flag:
                writer.Number(type, 4);
                // ProtoWriter leaves out zeros, so false sends only its type, 4.
                writer.Number(5, flag ? 1 : 0);
                break;

            case int number:
                writer.Number(type, 5);
                writer.Number(6, number);
                break;

            case float number:
                writer.Number(type, 6);
                writer.Real(7, number);
                break;

            case Guid id:
                writer.Number(type, 7);
                writer.ID(8, id);
                break;

            case LocalizableText text:
                writer.Number(type, 8);
                // Only the ID travels, as a quoted JSON string.
                writer.Text(4, JsonSerializer.Serialize(text.ID));
                break;

            // What has no type of its own travels as JSON, also in a list.
            case Array list and not GameAttribute[]:
                // An int[] of 7 and 0 gives type 1, then two messages in field 2: type 5 with 7,
                // and type 5 alone.
                writer.Number(type, 1);

                foreach (var element in list)
                {
                    writer.Message(2, written => Write(written, element));
                }

                break;

            default:
                // The value of GameAttribute.Lost ends up here and goes out as the text null.
                writer.Number(type, 8);
                writer.Text(4, Encoding.UTF8.GetString(Json.Write(value)));
                break;
        }
    }
}
