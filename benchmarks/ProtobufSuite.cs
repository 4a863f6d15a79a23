/*
 * Builds a list of 30,000 made-up cards as bytes and times how the protobuf code reads it. In each
 * round the same bytes are also walked by a bare loop, and the quotient of both times gives a
 * figure that depends less on the speed of the machine. The walk creates no objects: it reads keys
 * and lengths and descends into those fields that embedded() names. That table must therefore
 * agree with what makeList() writes, or the walk skips parts and the ratio grows.
 */
using System.Reflection;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.protobuf;
using vrk.protocol;
using vrk.protocol.collection;

namespace vantrel.benchmarks;

/// <summary>
/// Reading the list of all cards and products, the largest message of the game, against a loop that only walks over the same
/// fields; the very first message of a program; and making attributes of what was read.
/// </summary>
public sealed class ProtobufSuite : ISuite
{
    private const int cards = 30_000;
    /// <summary>
    /// The number of the field that holds the list. Writer, head and walk must all use the same
    /// one.
    /// </summary>
    private const int tag = 100;
    private const int rounds = 9;

    private static readonly string[] words = ["Fire", "Time", "Soldier", "Mage", "Dragon", "Flying", "Overwhelm", "Common", "Rare"];

    /// <summary>
    /// Each card gets one value of every entry: 8 + 4 + 2 + 2 + 5 + 2 + 1 + 1 = 25, so 750,000 in
    /// the whole list. Keys must differ from each other, so a longer range must not run into the
    /// next.
    /// </summary>
    private static readonly (AttributeDefinition Definition, Func<Random, object> Value)[] attributes =
    [
        .. Enumerable.Range(10, 8).Select(static key => entry<int?>(key, static random => random.Next(10))),
        .. Enumerable.Range(20, 4).Select(static key => entry<bool?>(key, static random => random.Next(2) > 0)),
        .. Enumerable.Range(30, 2).Select(static key => entry<ArchetypeID>(key, id)),
        .. Enumerable.Range(40, 2).Select(static key => entry<string>(key, word)),
        .. Enumerable.Range(50, 5).Select(static key => entry<string[]>(key, static random => new[] { word(random), word(random) })),
        .. Enumerable.Range(60, 2).Select(static key => entry<LocalizableText>(key, static random => new LocalizableText($"card.{random.Next()}"))),
        entry<string>(70, static random => $"picture-{random.Next()}"),
        entry<ArchetypeID[]>(71, static random => new[] { id(random) }),
    ];

    /// <summary>
    /// Which message the walked bytes belong to, since a field number means something only within
    /// its message.
    /// </summary>
    private enum Content
    {
        Numbers,
        Wrapper,
        List,
        Archetype,
        Attribute,
        Value,
    }

    public void Measure(Figures figures)
    {
        AttributeDefinitions.Initialize(new FieldsToAttributeDefinitions(attributes.Select(static entry => entry.Definition)));
        figures.Add("protobuf-first-message", FirstTime.Median(firstMessage), "ms", 50);

        var list = makeList(cards);
        var archetypes = ((AllArchetypesFound)ProtobufProcessor.DeserializeToProtobufMessage(list)).archetypes;
        var reading = new List<double>();
        var memory = 0L;
        // Both times of a quotient come from the same round, so what slows a whole round down
        // largely cancels out. Memory is overwritten each time and ends as the last round's,
        // counted for this thread alone.
        var ratio = Timing.Median(rounds, () =>
        {
            memory = GC.GetAllocatedBytesForCurrentThread();
            reading.Add(Timing.Of(() => ProtobufProcessor.DeserializeToProtobufMessage(list)));
            memory = GC.GetAllocatedBytesForCurrentThread() - memory;
            return reading[^1] / Timing.Of(() => walk(list, Content.Wrapper));
        });

        // With nine readings, index 9 / 2 = 4 is the middle one.
        figures.Add("protobuf-list", reading.Order().ElementAt(rounds / 2), "ms", 1500);
        figures.Add("protobuf-list-ratio", ratio, "ratio", 15);
        figures.Add("protobuf-list-allocation", memory / 1e6, "MB", 260);
        figures.Add(
            "protobuf-attributes",
            Timing.Median(rounds, () => Timing.Of(() => archetypes.ForEach(static archetype => new ProtobufAttributes(archetype.attributes)))),
            "ms",
            500);
    }

    private static double firstMessage()
    {
        // Made before the clock starts, so only the reading counts.
        var message = new MemoryStream(makeList(1));
        return Timing.Of(() => ProtobufProcessor.Deserialize(message));
    }

    private static void walk(ReadOnlySpan<byte> fields, Content content)
    {
        for (var at = 0; at < fields.Length;)
        {
            // The lower three bits of a key tell how the value is stored, the rest is the field's
            // number. The list's own key is 100 * 8 + 2 = 802: 802 & 7 is 2, a length followed by
            // bytes, and 802 >> 3 is 100.
            var field = number(fields, ref at);

            // Just these three kinds may occur in the input. After any other, only the key would
            // be skipped and the value misread as the next key.
            switch (field & 7)
            {
                case 0:
                    number(fields, ref at);
                    break;
                case 1:
                    at += 8;
                    break;
                case 2:
                    var length = (int)number(fields, ref at);

                    if (embedded(content, field >> 3) is { } inner)
                    {
                        walk(fields.Slice(at, length), inner);
                    }

                    // Needed after a descent too, because the inner walk counts in its own slice
                    // and leaves this position alone.
                    at += length;
                    break;
            }
        }
    }

    /// <summary>
    /// Null means that the bytes are skipped unread, as with texts. A value may contain further
    /// values, so the walk goes as deep as they are nested. Numbers leads nowhere and is walked
    /// flat.
    /// </summary>
    private static Content? embedded(Content content, ulong field) => (content, field) switch
    {
        (Content.Wrapper, tag) => Content.List,
        (Content.List, 1) => Content.Archetype,
        (Content.Archetype, 1) => Content.Numbers,
        (Content.Archetype, 2) => Content.Attribute,
        (Content.Attribute, 2 or 3) => Content.Value,
        (Content.Value, 2) => Content.Value,
        (Content.Value, 8) => Content.Numbers,
        _ => null,
    };

    private static ulong number(ReadOnlySpan<byte> fields, ref int at)
    {
        // Seven bits a byte, the lowest first, and a byte below 0x80 is the last. 0xA2 0x06 gives
        // 0x22 + (6 << 7) = 34 + 768 = 802.
        var value = 0ul;

        for (var shift = 0; ; shift += 7)
        {
            var next = fields[at++];
            value |= (ulong)(next & 0x7F) << shift;

            if (next < 0x80)
            {
                return value;
            }
        }
    }

    private static byte[] makeList(int count)
    {
        // A fixed seed, so that each call with the same count makes the same cards.
        var random = new Random(1);
        var list = new AllArchetypesFound { checksum = "1" };

        for (var i = 0; i < count; i++)
        {
            var card = new Archetype { guid = id(random) };

            foreach (var (definition, make) in attributes)
            {
                var value = ProtobufExtensions.FromObject(make(random));
                card.attributes.Add(new() { name = definition.Key, value = value, originalValue = value });
            }

            list.archetypes.Add(card);
        }

        var writer = new ProtoWriter();
        writer.WriteMessage(tag, list);
        var head = new ProtoMessage { messageName = typeof(AllArchetypesFound).GetCustomAttribute<MessageNameAttribute>()!.Name, messageTag = tag };
        // Head and list simply follow each other, as fields of one message. The walk passes over
        // the head's fields because embedded() knows only the list's at that level.
        return [.. new ProtobufSerializer().Serialize(head), .. writer.Written];
    }

    private static (AttributeDefinition Definition, Func<Random, object> Value) entry<T>(int key, Func<Random, object> value) =>
        (new AttributeDefinition<T>(key), value);

    private static UUID id(Random random) => new() { lo = (ulong)random.NextInt64(), hi = (ulong)random.NextInt64() };

    private static string word(Random random) => words[random.Next(words.Length)];
}
