/*
 * Rebuilds a match as a tree of nodes from the messages a client hears, and asserts at each step
 * that a message fits what was told before. Hear opens the envelope and passes what belongs to a
 * sequence to take, which checks the order of sequences, keeps the open offer and leaves changes
 * of the tree to apply. While a replay runs, take hands the messages to a second Mirror, whose
 * tree must equal this one when the replay stops. Describe writes a tree as sorted text without
 * identifiers, so that two of them can be compared. A VantrelSerializedGameState has to come
 * first, as it creates the root.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace vantrel.server.testing;

/// <summary>
/// A match as a client builds it from nothing but its messages. It fails where clients would raise an error or show something
/// wrong: at whatever they were never told of, or what they can't know any more.
/// </summary>
internal sealed class Mirror
{
    private readonly Dictionary<string, Node> nodes = [];
    /// <summary>
    /// Identifiers of removed entities. None of them may be added again, and a new game state
    /// doesn't clear them.
    /// </summary>
    private readonly HashSet<string> forgotten = [];
    /// <summary>
    /// The innermost open sequence is on top; sequences must be closed in the reverse order of
    /// their opening.
    /// </summary>
    private readonly Stack<(string ID, string Name)> sequences = [];
    /// <summary>
    /// Set from the start of a replay until the StopSequence with the same identifier.
    /// </summary>
    private (string ID, Mirror Past)? replay;
    private Node? root;

    /// <summary>The open offer, as it came.</summary>
    public (string Name, JsonObject Value)? Offer { get; private set; }

    /// <summary>The keys of all questions so far.</summary>
    public HashSet<string> Asked { get; } = [];

    /// <summary>
    /// Set by GameEnded, which must have come before VantrelGameCompleted is accepted.
    /// </summary>
    public JsonObject? Ended { get; private set; }

    /// <summary>Whether the game was said to be over by the message that has the results.</summary>
    public bool IsCompleted { get; private set; }

    /// <summary>How often the player has seen once more what had happened.</summary>
    public int Replays { get; private set; }

    /// <summary>What they have seen then, the last time.</summary>
    public Mirror? Past { get; private set; }

    /// <summary>The names of all that was told, sequences with ">".</summary>
    public List<string> Told { get; } = [];

    /// <summary>
    /// Can be read only after the game state has arrived; before that there is no root.
    /// </summary>
    public string Phase => (string)root!.Attributes[400000]["value"]!;

    /// <summary>Who attacks whom, as clients show it.</summary>
    public HashSet<(string, string)> Attacks { get; } = [];

    /// <summary>Of each spell that was no longer to wait, whether it came to nothing.</summary>
    public List<bool> Fizzled { get; } = [];

    public void Hear(string name, JsonObject value)
    {
        switch (name)
        {
            case "SequenceMessage":
                var inner = value["msg"]!.AsObject();
                // JsonObject keeps its members in the order they were sent, so this requires the
                // name to stand before the value.
                Assert.Equal("name", inner.First().Key);
                take((string)value["sequenceID"]!, (string)inner["name"]!, inner["value"]!.AsObject());
                break;
            case "StartSequence":
                // Only a replay starts outside a SequenceMessage. All other sequences are opened
                // inside one and are handled in take.
                Assert.Equal("Replay", (string)value["name"]!);
                replay = ((string)value["sequenceID"]!, new Mirror());
                // The past begins with the replay's own sequence open, or its check in take would
                // reject the messages that carry this identifier.
                replay.Value.Past.sequences.Push((replay.Value.ID, "Replay"));
                break;
            case "VantrelGameCompleted":
                Assert.NotNull(Ended);
                IsCompleted = true;
                break;
            default:
                // These three change or show the match and are valid only inside a
                // SequenceMessage. Other names are no concern of the mirror and are passed over.
                Assert.False(name is "EffectPlayed" or "EntityMoved" or "SelectionFinished", $"{name} travels alone.");
                break;
        }
    }

    /// <summary>Of all that the client knows.</summary>
    public IEnumerable<string> IDs => nodes.Keys;

    /// <summary>The key of its name.</summary>
    public string NameOf(string id) => nodes[id].Name;

    /// <summary>The identifier of the first card whose name has this key.</summary>
    public string Find(string name) => nodes.Values.First(node => node.Name == name).ID;

    /// <summary>The same for every client that knows the same, whatever its identifiers are.</summary>
    public string Describe() => root!.Describe(nodes);

    /// <summary>
    /// Builds a throwaway mirror from a state, so that the state is written by the same rules as a
    /// mirror that grew message by message.
    /// </summary>
    public static string Describe(JsonObject state)
    {
        var mirror = new Mirror();
        mirror.build(state["entities"]!, null);
        return mirror.Describe();
    }

    private void take(string sequence, string name, JsonObject value)
    {
        // The past changes nothing, but leads to the present.
        if (replay is var (id, past))
        {
            // A StopSequence with another identifier closes a sequence within the replay, and so
            // belongs to the past as well.
            if (name != "StopSequence" || (string)value["sequenceID"]! != id)
            {
                past.take(sequence, name, value);
                return;
            }

            // If the replay brought no game state there is nothing to compare, and both sides are
            // null.
            Assert.Equal(past.root is null ? null : Describe(), past.root is null ? null : past.Describe());
            (replay, Past) = (null, past);
            // Playing.LookBack waits for this number to rise.
            Replays++;
            return;
        }

        switch (name)
        {
            case "StartSequence":
                sequences.Push(((string)value["sequenceID"]!, (string)value["name"]!));
                Told.Add($"{value["name"]} >");
                return;
            case "StopSequence":
                // Both identifier and name must be those of the sequence opened last. With A and
                // then B open, a stop for A fails.
                Assert.Equal(sequences.Pop(), ((string)value["sequenceID"]!, (string)value["name"]!));
                return;
        }

        Told.Add(name == "EffectPlayed" ? (string)value["effectMessage"]!["name"]! : name);
        // Passes for the empty Guid or for the innermost open sequence. With A and then B open, a
        // message of A fails until B is closed.
        Assert.True(
            sequence == Guid.Empty.ToString() || (sequences.TryPeek(out var open) && open.ID == sequence), $"{name} belongs to a sequence that isn't open.");
        Assert.True(root is not null || name == "VantrelSerializedGameState", $"{name} comes before the state.");

        if (name.Contains("Required", StringComparison.Ordinal))
        {
            // An offer may come only when all sequences are closed and the one before it has been
            // ended by SelectionFinished.
            Assert.Empty(sequences);
            Assert.Null(Offer);
            Offer = (name, value);

            // Decks are the player's own, and no cards of the match.
            if (name != "VantrelSideboardSelectionRequired")
            {
                requireKnown(name, value);
                Asked.Add((string)value["prompt"]!["id"]!);
            }

            return;
        }

        apply(name, value);
    }

    private void apply(string name, JsonObject value)
    {
        string id(string key) => (string)value[key]!;

        switch (name)
        {
            case "VantrelSerializedGameState":
                // The old nodes must go first, since add throws when an identifier is there
                // already, and build sets the root only while it is null.
                nodes.Clear();
                root = null;
                build(value["entities"]!, null);
                break;
            case "SelectionFinished":
                Offer = null;
                break;
            case "EntityAdded":
                // The new node has no kind yet. Until EntityIntroduced or a state gives it one,
                // setting an attribute on it fails.
                add(id("entityID"), find(id("parentEntityID")));
                break;
            case "EntityIntroduced":
                find(id("entityID")).Introduce((string)value["entityName"]!, value["attributeMap"]!.AsArray());
                break;
            case "EntityDestroyed":
                remove(find(id("entityID")));
                break;
            case "EntityMoved":
                find(id("entityID")).MoveTo(find(id("destinationID")));
                break;
            case "EntityMovedWithoutID":
                // Nothing moves, as the client isn't told which entity it was; only the two places
                // must be known.
                find(id("sourceID"));
                find(id("destinationID"));
                break;
            case "MaterializeEntity":
                materialize(value);
                break;
            case "DematerializeEntity":
                // Looked up before the removal, and only to require that it is known.
                find(id("destinationID"));
                remove(find(id("entityID")));
                break;
            case "AttributeModified":
                find(id("entityID")).Set(value["attribute"]!.AsObject());
                break;
            case "AttributeRemoved":
                // Remove returns false for an attribute the entity doesn't have, so telling of its
                // removal twice fails.
                Assert.True(find(id("entityID")).Attributes.Remove((int)value["attributeName"]!));
                break;
            case "GameEnded":
                Ended = value;
                break;
            case "EffectPlayed":
                var effect = value["effectMessage"]!.AsObject();
                // Comes before fight, so that no attack is recorded with an entity the client
                // doesn't know.
                requireKnown((string)effect["name"]!, effect["value"]!);
                fight((string)effect["name"]!, effect["value"]!);
                break;
            // Accepted without any effect on the tree.
            case "SidedeckingPlayerReadyState" or "ActivePlayerSet" or "MatchGameEnded" or "Shuffled" or "InfiniteLoopDetected" or "PromptMessage":
                break;
            default:
                // A new kind of message must be added to this switch, or the first one inside a
                // sequence fails here.
                Assert.Fail($"No client reads {name}.");
                break;
        }
    }

    private void fight(string name, JsonNode effect)
    {
        if (name == "AttackEffect")
        {
            Attacks.Add(((string)effect["attackerID"]!, (string)effect["defenderID"]!));
        }
        else if (name == "ClearAttackEffect")
        {
            // Clears each attack of this attacker, whomever it was aimed at.
            Attacks.RemoveWhere(attack => attack.Item1 == (string)effect["attackerID"]!);
        }
        else if (name == "VantrelRemoveStackDisplay")
        {
            Fizzled.Add((bool)effect["fizzle"]!);
        }
    }

    /// <summary>
    /// Adds the entity at its source, then its children in the same way, and only then moves it to
    /// its destination. Each child names its own source and destination, which must be known at
    /// that point.
    /// </summary>
    private void materialize(JsonNode entity)
    {
        var parent = find((string)entity["sourceID"]!);
        var added = add((string)entity["entityID"]!, parent);
        added.Introduce((string)entity["entityName"]!, entity["attributeMap"]!.AsArray());

        foreach (var child in entity["children"]!.AsArray())
        {
            materialize(child!);
        }

        if (entity["presentationPile"] is { } pile)
        {
            find((string)pile!);
        }

        added.MoveTo(find((string)entity["destinationID"]!));
    }

    private void build(JsonNode entity, Node? parent)
    {
        // The parent named in the state must be the one the entity is nested in; the topmost
        // entity has none.
        Assert.Equal(parent?.ID, (string?)entity["parentID"]);
        var added = add((string)entity["entityID"]!, parent);
        // Runs before the children are built, so the first entity becomes the root and the others
        // leave it as it is.
        root ??= added;
        added.Introduce((string)entity["entityName"]!, entity["attributes"]!.AsArray());

        foreach (var child in entity["children"]!.AsArray())
        {
            build(child!, added);
        }
    }

    private Node add(string id, Node? parent)
    {
        Assert.DoesNotContain(id, forgotten);
        var node = new Node(id);
        // Throws if the identifier is in use, so an entity can't be added twice.
        nodes.Add(id, node);

        if (parent is not null)
        {
            node.MoveTo(parent);
        }

        return node;
    }

    private void remove(Node node)
    {
        // Works on a copy, because each removed child takes itself out of this list. The whole
        // subtree is forgotten, and its identifiers with it.
        foreach (var child in node.Children.ToArray())
        {
            remove(child);
        }

        nodes.Remove(node.ID);
        forgotten.Add(node.ID);
        node.Parent?.Children.Remove(node);
    }

    /// <summary>
    /// The lookup is itself a check: callers that drop the result only want it to throw for an
    /// unknown identifier.
    /// </summary>
    private Node find(string id) => nodes.TryGetValue(id, out var node) ? node : throw new InvalidOperationException($"The client doesn't know {id}.");

    /// <summary>Everything that has an identifier of an entity here must be known.</summary>
    private void requireKnown(string name, JsonNode? node, string key = "")
    {
        switch (node)
        {
            case JsonArray list:
                foreach (var item in list)
                {
                    // Items of a list keep the key of the list, so that a failure names the member
                    // they came from.
                    requireKnown(name, item, key);
                }

                break;
            case JsonObject thing:
                foreach (var (member, value) in thing)
                {
                    // Plans are cards that no match has.
                    if (member is not ("gameID" or "actionID" or "AbilityID" or "abilityID" or "Choices"))
                    {
                        requireKnown(name, value, member);
                    }

                    // Identifiers can also be the names of members, as in a map from entities to
                    // something else.
                    if (Guid.TryParse(member, out _))
                    {
                        find(member);
                    }
                }

                break;
            // Numbers, other texts and the empty Guid match no case and are passed over.
            case JsonValue value when value.GetValueKind() == JsonValueKind.String && Guid.TryParse((string)value!, out var id) && id != Guid.Empty:
                Assert.True(
                    nodes.ContainsKey((string)value!), $"The client doesn't know the {key} of {name}, told after {string.Join(", ", Told.TakeLast(12))}.");
                break;
        }
    }

    private sealed class Node(string id)
    {
        public string ID => id;

        public Node? Parent { get; private set; }

        public List<Node> Children { get; } = [];

        public Dictionary<int, JsonObject> Attributes { get; } = [];

        /// <summary>
        /// Empty for an entity that has no such attribute, such as one not yet introduced.
        /// </summary>
        public string Name => Attributes.TryGetValue(10140, out var name) ? (string)name["value"]!["id"]! : "";

        private string kind = "";

        public void Introduce(string name, JsonArray attributes)
        {
            // Keeps what follows the last dot: "a.b.Card" becomes "Card". Without a dot
            // LastIndexOf gives -1, and the whole name stays.
            kind = name[(name.LastIndexOf('.') + 1)..];
            // An introduction replaces all that was known of the entity; attributes it doesn't
            // repeat are gone.
            Attributes.Clear();

            foreach (var attribute in attributes)
            {
                Set(attribute!.AsObject());
            }
        }

        public void Set(JsonObject attribute)
        {
            // An empty kind means the entity was never introduced, and its attributes can't be
            // told before that.
            Assert.NotEqual("", kind);
            Attributes[(int)attribute["name"]!] = attribute;
        }

        public void MoveTo(Node parent)
        {
            // Walks from the new parent up to the root. Meeting this node on the way would mean
            // moving it into itself or its own subtree.
            for (var one = parent; one is not null; one = one.Parent)
            {
                Assert.NotSame(this, one);
            }

            Parent?.Children.Remove(this);
            Parent = parent;
            parent.Children.Add(this);
        }

        public string Describe(Dictionary<string, Node> nodes, string indent = "")
        {
            var attributes = Attributes.OrderBy(attribute => attribute.Key).Select(attribute => $"{attribute.Key}={written(attribute.Value, nodes)}");
            // Sorted by their text, so the order in which children arrived makes no difference.
            // Each level is indented by two more spaces.
            var children = Children.Select(child => child.Describe(nodes, indent + "  ")).Order(StringComparer.Ordinal);
            return $"{indent}{kind} {string.Join(' ', attributes)}\n{string.Concat(children)}";
        }

        private static string written(JsonObject attribute, Dictionary<string, Node> nodes)
        {
            // A part that is missing leaves its place empty: an attribute with only the value 5
            // becomes "5;;".
            var text = string.Join(';', new[] { "value", "modValue", "originalValue" }.Select(part => attribute[part]?.ToJsonString()));

            // Not by their identifiers, which differ.
            foreach (var word in text.Split('"').Where(nodes.ContainsKey))
            {
                // Identifiers stand between quotes in JSON, so splitting at quotes finds them.
                // Each known one gives way to "@" and the name of its entity, which is the same
                // for all clients that know the card.
                text = text.Replace(word, $"@{nodes[word].Name}", StringComparison.Ordinal);
            }

            return text;
        }
    }
}
