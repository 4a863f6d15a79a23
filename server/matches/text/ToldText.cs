/*
 * Turns the messages to one client into indented text, read from the JSON they are sent as. Hear
 * opens the envelopes around a message, lets learn gather the names in it, then writes it
 * according to its kind. The names and the depth of the indent last from one message to the next,
 * so an instance has to hear the messages of one client in their order. An id that no message has
 * named yet comes out as a question mark.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.matches.text;

/// <summary>
/// Writes down what a client is told of a match, a line for each message, with the names that the client itself can know. What it
/// was never told of is a question mark.
/// </summary>
/// <param name="texts">What players read, by key.</param>
internal sealed class ToldText(IReadOnlyDictionary<string, string> texts, Action<string> write)
{
    /// <summary>
    /// Only constants count, and each must be an int, or the unboxing throws. Grouping keeps
    /// ToDictionary from failing when classes share a number; the name then comes from the class
    /// listed first.
    /// </summary>
    private static readonly Dictionary<int, string> attributes = new[] { typeof(CardAttributes), typeof(AccountAttributes), typeof(MatchAttributes) }
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
        .Where(field => field.IsLiteral)
        .GroupBy(field => (int)field.GetRawConstantValue()!)
        .ToDictionary(number => number.Key, number => number.First().Name);

    // What says nothing to people.
    private static readonly HashSet<string> unsaid =
    [
        "attributes", "attributeMap", "gameID", "entityName", "archetypeID", "owningPlayerID", "parentID", "positionInParent", "animDuration", "children",
        "actionID", "actionHint", "selectionType", "numberToSelect", "minimumToSelect", "name", "selected", "forced", "offerLength", "startingTimestamp",
        "SelectionParams", "selectionParams",
    ];

    /// <summary>
    /// Keyed by ids as the JSON spells them, since the lookup compares text.
    /// </summary>
    private readonly Dictionary<string, string> names = new() { [Guid.Empty.ToString()] = "nobody" };
    /// <summary>
    /// Two spaces for each level. A StopSequence needs its StartSequence before it: below zero,
    /// line would ask for a negative number of spaces, which throws.
    /// </summary>
    private int depth;

    public void Hear(object message)
    {
        var node = JsonNode.Parse(Json.Write(Envelope.Of(message)))!.AsObject();
        var (name, value) = open(node);

        if (name == "SequenceMessage")
        {
            (name, value) = open(value["msg"]!.AsObject());
        }

        // Checked after the sequence is opened, so that an effect inside a SequenceMessage is
        // opened as well.
        if (name == "EffectPlayed")
        {
            (name, value) = open(value["effectMessage"]!.AsObject());
        }

        // Done before anything is written, so that a card which this very message reveals already
        // has its name in the line.
        learn(value);

        switch (name)
        {
            case "StartSequence":
                line($"{value["name"]} >");
                depth++;
                break;
            case "StopSequence":
                depth--;
                break;
            case "VantrelSerializedGameState":
                line(name);
                tree(value["entities"]!, depth + 1);
                break;
            case "AttributeModified":
                line($"{written(value["entityID"])}: {written(value["attribute"])}");
                break;
            default:
                line($"{name} {members(value)}");
                break;
        }
    }

    private static (string Name, JsonObject Value) open(JsonObject envelope) => ((string)envelope["name"]!, envelope["value"]!.AsObject());

    /// <summary>Things have names once the client has read them.</summary>
    private void learn(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            foreach (var item in list)
            {
                learn(item);
            }
        }
        else if (node is JsonObject thing)
        {
            var known = (thing["attributes"] ?? thing["attributeMap"]) as JsonArray;

            if (thing["entityID"] is { } id && known?.FirstOrDefault(one => (int)one!["name"]! == CardAttributes.Name)?["value"]?["id"] is { } key)
            {
                // A key without a text stands for itself. A later message can give the same thing
                // another name.
                names[(string)id!] = texts.GetValueOrDefault((string)key!, (string)key!);

                // Players are named by their accounts too.
                if (thing["owningPlayerID"] is { } account)
                {
                    // The first named thing of an account gives it its name. Members are read
                    // after the thing that holds them, so an outer thing comes before those inside
                    // it.
                    names.TryAdd((string)account!, names[(string)id!]);
                }
            }

            foreach (var (_, member) in thing)
            {
                learn(member);
            }
        }
    }

    /// <summary>
    /// The number in brackets is what the client was told. Children without a name are left out
    /// with all beneath them, so "(30)" may have no lines under it.
    /// </summary>
    private void tree(JsonNode entity, int at)
    {
        var number = (entity["attributes"] as JsonArray)?.FirstOrDefault(one => (int)one!["name"]! == MatchAttributes.NumChildren)?["value"];
        write($"{new string(' ', 2 * at)}{written(entity["entityID"])}{(number is null ? "" : $" ({number})")}");

        foreach (var child in entity["children"]!.AsArray().Where(child => names.ContainsKey((string)child!["entityID"]!)))
        {
            tree(child!, at + 1);
        }
    }

    /// <summary>
    /// The order of the cases matters: an object whose name is a number is an attribute, one with
    /// only an id is a text, and other objects are written member by member. An attribute with
    /// value 3 and modValue 1 ends in "3 (+1)".
    /// </summary>
    private string written(JsonNode? node) => node switch
    {
        null => "",
        JsonArray list => list.Count == 0 ? "" : $"[{string.Join(", ", list.Select(written))}]",
        JsonObject attribute when attribute["name"] is JsonValue number && number.GetValueKind() == JsonValueKind.Number =>
            $"{attributes.GetValueOrDefault((int)number, number.ToString())} {written(attribute["value"])}{(attribute["modValue"] is { } change ? $" ({(int)change:+0;-0})" : "")}",
        JsonObject text when text["id"] is { } key && text.Count == 1 => texts.GetValueOrDefault((string)key!, (string)key!),
        JsonObject thing => $"({members(thing)})",
        JsonValue value when Guid.TryParse(value.ToString(), CultureInfo.InvariantCulture, out _) => nameOf(value.ToString()),
        _ => node.ToString(),
    };

    /// <summary>
    /// Keys go through nameOf too, so a map keyed by ids shows names. A member whose value comes
    /// out empty is dropped with its key.
    /// </summary>
    private string members(JsonObject thing) => string.Join(", ", thing
        .Where(member => !unsaid.Contains(member.Key))
        .Select(member => (Name: nameOf(member.Key), Value: written(member.Value)))
        .Where(member => member.Value is not ("" or "()"))
        .Select(member => $"{member.Name} {member.Value}"));

    private string nameOf(string id) => names.GetValueOrDefault(id, Guid.TryParse(id, CultureInfo.InvariantCulture, out _) ? "?" : id);

    private void line(string text) => write(new string(' ', 2 * depth) + text);
}
