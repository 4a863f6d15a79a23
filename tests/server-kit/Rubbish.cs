using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using vantrel.server.conversations.friends;
using vantrel.server.conversations.matches;
using vantrel.server.wire;

namespace vantrel.server.testing;

/// <summary>
/// What no client should say: every message that there is in a match, in its right form, but with whatever comes to mind in it. It finds
/// new messages by itself.
/// </summary>
internal sealed class Rubbish(int seed)
{
    /// <summary>Those end a match rightly.</summary>
    private static readonly Type[] honest = [typeof(ResignGame), typeof(ResignMatch)];

    private readonly Type[] messages = [.. Parts.Types<MatchRequest>().Except(honest), typeof(PrivateChat)];
    private readonly Random random = new(seed);
    private string[] ids = [];

    // They know their types only once they have been used.
    static Rubbish() => Json.Options.MakeReadOnly(populateMissingResolver: true);

    /// <summary>Now and then: after it the player is asked anew, and would never get on.</summary>
    public bool IsDue => random.Next(6) == 0;

    /// <summary>One of each message.</summary>
    /// <param name="known">All that the client has identifiers for.</param>
    /// <param name="offer">What the player is asked just now.</param>
    public IEnumerable<(string Name, JsonNode Value)> All(IEnumerable<string> known, JsonObject offer)
    {
        ids = [.. known, .. offer.ToJsonString().Split('"').Where(word => Guid.TryParse(word, out _)), $"{Guid.NewGuid()}", $"{Guid.Empty}"];
        random.Shuffle(messages);

        foreach (var message in messages)
        {
            var value = (JsonObject)any(message)!;

            // Otherwise it would never be heard.
            foreach (var (key, right) in new[] { ("gameID", offer["gameID"]), ("counter", offer["counter"]) })
            {
                var name = value.Select(member => member.Key).FirstOrDefault(member => member.Equals(key, StringComparison.OrdinalIgnoreCase));

                if (name is not null)
                {
                    value[name] = right!.DeepClone();
                }
            }

            yield return (message.Name, value);
        }
    }

    /// <summary>One message of this type.</summary>
    /// <param name="known">All that the client has identifiers for.</param>
    public JsonNode Any(Type message, IReadOnlyList<string> known)
    {
        ids = [.. known, $"{Guid.NewGuid()}", $"{Guid.Empty}"];
        return any(message)!;
    }

    private JsonNode? any(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            return any(inner);
        }

        return Type.GetTypeCode(type) switch
        {
            _ when type == typeof(Guid) => id(),
            _ when type == typeof(JsonElement) => answer(),
            TypeCode.Boolean => random.Next(2) == 0,
            TypeCode.Int32 => pick(-1, 0, 1, 7, int.MinValue, int.MaxValue),
            TypeCode.Int64 => pick(-1, 0, 1, long.MinValue, long.MaxValue),
            TypeCode.Double or TypeCode.Single => pick(-1, 0, 0.5, 1e300),
            TypeCode.String => pick("", "emote1", id(), new string('x', 5000)),
            _ => composed(Json.Options.GetTypeInfo(type)),
        };
    }

    private JsonNode composed(JsonTypeInfo type) => type.Kind switch
    {
        JsonTypeInfoKind.Enumerable => list(() => element(type)),
        JsonTypeInfoKind.Dictionary => new JsonObject([KeyValuePair.Create(type.KeyType == typeof(Guid) ? id() : "x", element(type))]),
        _ => new JsonObject(type.Properties.Select(member => KeyValuePair.Create(member.Name, any(member.PropertyType)))),
    };

    private JsonNode? element(JsonTypeInfo list) => list.ElementType!.IsValueType || random.Next(3) > 0 ? any(list.ElementType!) : null;

    /// <summary>Something like the answers that clients give.</summary>
    private JsonNode? answer() => random.Next(7) switch
    {
        0 => null,
        1 => new JsonArray(),
        2 => new JsonArray(random.Next(-1, 3), targets()),
        3 => new JsonObject { ["entityID"] = id(), ["targetResponses"] = targets() },
        4 => new JsonObject(Enumerable.Range(0, random.Next(1, 4))
            .Select(_ => id())
            .Distinct()
            .Select(one => KeyValuePair.Create(one, random.Next(4) > 0 ? list(() => id()) : null))),
        _ => new JsonArray(new JsonArray(id(), id()), targets()),
    };

    private JsonNode? targets() => random.Next(5) switch
    {
        0 => null,
        1 => new JsonArray(null as JsonNode),
        2 => new JsonArray(new JsonObject { ["entityList"] = null, ["name"] = "EntityListTargetResponse" }),
        _ => list(() => new JsonObject { ["entityList"] = list(() => id()), ["name"] = "EntityListTargetResponse" }),
    };

    private JsonNode list(Func<JsonNode?> item) => new JsonArray([.. Enumerable.Range(0, random.Next(3)).Select(_ => item())]);

    private string id() => pick(ids);

    private T pick<T>(params T[] values) => values[random.Next(values.Length)];
}
