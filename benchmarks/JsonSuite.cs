/*
 * Compares the game's own JSON code with System.Text.Json on the same texts, then measures
 * attribute reads and the filling of the class registries. The make methods build one message of
 * each shape, ToJSON turns them into texts, and the private Plain classes read those texts so that
 * the other serialiser has matching objects to read and write. Attribute definitions are set up
 * before anything else, because messages and cards both carry attributes. The Plain classes depend
 * on the JSON names of the messages they mirror, so the two have to change together.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.leaderboards;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.startup;
using vrk.engine.content;

namespace vantrel.benchmarks;

/// <summary>
/// Reading and writing what the game server sends, against the same JSON in plain classes and the library's own serialiser;
/// what the registries of classes cost at the start, and reading attributes all the time.
/// </summary>
public sealed class JsonSuite : ISuite
{
    /// <summary>
    /// Takes the results of the attribute reads so that they are used. It is never reported, so its
    /// value doesn't matter.
    /// </summary>
    private static int sum;

    public void Measure(Figures figures)
    {
        // Keys 1 to 30 cover those used below, of which the highest is 20, in makeEntity.
        AttributeDefinitions.Initialize(
            new FieldsToAttributeDefinitions(Enumerable.Range(1, 30).Select(static key => new AttributeDefinition<int?>(key))));
        messages(figures);
        attributes(figures);
        figures.Add("registry-start", FirstTime.Median(fillRegistries), "ms", 50);
    }

    private static void messages(Figures figures)
    {
        // The same index stands for the same message here, in texts, in types and in plain, so a
        // new message needs its Plain type at the same place in types.
        object[] messages = [makeMove(), makeEntity(), makeDecks(), makeRanking()];
        var texts = Array.ConvertAll(messages, static message => JSON.ToJSON(message));
        Type[] types =
        [
            typeof(PlainMessage<PlainMove>),
            typeof(PlainMessage<PlainEntity>),
            typeof(PlainMessage<PlainDecks>),
            typeof(PlainMessage<PlainRanking>),
        ];
        // Read once before measuring, so that the write comparison starts from finished objects on
        // both sides and includes no parsing.
        var plain = texts.Zip(types, static (text, type) => JsonSerializer.Deserialize(text, type)).ToArray();

        // Fails above one and a half times what the plain classes take. The library is told each
        // type, while JSON.Deserialize gets nothing but the text.
        figures.Ratio(
            "json-read",
            1.5,
            () => Array.ForEach(texts, static text => JSON.Deserialize(text)),
            () =>
            {
                for (var i = 0; i < texts.Length; i++)
                {
                    JsonSerializer.Deserialize(texts[i], types[i]);
                }
            });
        figures.Ratio(
            "json-write",
            1.5,
            () => Array.ForEach(messages, static message => JSON.ToJSON(message)),
            () =>
            {
                for (var i = 0; i < plain.Length; i++)
                {
                    // The elements of plain are held as objects, so the type is passed along to
                    // choose the properties to write.
                    JsonSerializer.Serialize(plain[i], types[i]);
                }
            });
    }

    /// <summary>By key and by definition, held and absent, on a set that shares the defaults as those of cards do.</summary>
    private static void attributes(Figures figures)
    {
        var strength = new AttributeDefinition<int?>(1);
        var armor = new AttributeDefinition<int?>(2);
        // The card itself is given only key 1. Key 2 is never set on it, so a read of that key
        // finds no value of the card's own.
        var card = new MutableAttributes { UseGlobalDefaults = true };
        card.SetAttribute(strength, 3);

        // Nothing at all may be allocated, and that includes the foreach: an enumerator on the
        // heap would already break the limit.
        figures.Allocation("attribute-read-allocation", 0, () =>
        {
            sum += card.GetAttribute(strength).Value ?? card.GetAttribute(armor).Value ?? 0;
            // The addition comes before the comparison, so this adds 1 if the two versions
            // together are above zero, and otherwise 0.
            sum += card.GetAttribute(1).Version + card.GetAttribute(2).Version > 0 ? 1 : 0;

            foreach (var attribute in card)
            {
                sum += attribute.Name;
            }
        });
    }

    /// <summary>
    /// Only Initialize is timed. The assembly is read beforehand with a callback that does nothing,
    /// which keeps the cost of reading files out of the figure.
    /// </summary>
    private static double fillRegistries()
    {
        // The first scene needed the same files.
        ProgramAssemblies.ReadFrom(typeof(ProgramAssemblies).Assembly, static _ => { });
        return Timing.Of(ReflectionTypeInitializer.Initialize);
    }

    private static EntityMoved makeMove() => new()
    {
        GameID = new GameID(Guid.NewGuid()),
        EntityID = new EntityID(Guid.NewGuid()),
        DestinationID = new EntityID(Guid.NewGuid()),
        PositionInParent = 3,
        AnimDuration = 300,
    };

    /// <summary>
    /// Twenty attributes make this the message for many small objects. Each carries one number as
    /// key and as both values, for instance 7, 7, 7.
    /// </summary>
    private static MaterializeEntity makeEntity() => new()
    {
        GameID = new GameID(Guid.NewGuid()),
        EntityID = new EntityID(Guid.NewGuid()),
        EntityName = "Card",
        OwningPlayerID = new AccountID(Guid.NewGuid()),
        DestinationID = new EntityID(Guid.NewGuid()),
        AttributeMap = new ReadOnlyAttributes(Enumerable.Range(1, 20).Select(static key => new Attribute<int?>(key, key, key, null))),
    };

    private static BenchmarkDecks makeDecks() => new() { Decks = [makeDeck(), makeDeck()] };

    /// <summary>
    /// The int arrays serve only for their length: ConvertAll makes a new id for each element. That
    /// gives 80 ids a deck and, with the two decks of makeDecks, 160 in the message.
    /// </summary>
    private static SerializableDeck makeDeck() => new()
    {
        DeckID = new DeckID(Guid.NewGuid()),
        Name = "Ashen Coursers",
        Attributes = new ReadOnlyAttributes(Enumerable.Range(1, 10).Select(static key => new Attribute<int?>(key, key, key, null))),
        Piles = new()
        {
            ["GeneralPile"] = Array.ConvertAll(new int[75], _ => new ArchetypeID(Guid.NewGuid())),
            ["MarketPile"] = Array.ConvertAll(new int[5], _ => new ArchetypeID(Guid.NewGuid())),
        },
    };

    /// <summary>
    /// Scores run from 1999.5 for rank 1 down to 1900.5 for rank 100. The half keeps each a
    /// fraction, so none can be read as a whole number.
    /// </summary>
    private static LeaderBoardUserRankings makeRanking() => new()
    {
        Entries = new()
        {
            ["ranked"] = [.. Enumerable.Range(1, 100).Select(rank => new LeaderBoardEntry
            {
                AccountID = new AccountID(Guid.NewGuid()),
                Username = $"Player {rank}",
                Rank = rank,
                DisplayRank = $"#{rank}",
                Score = 2000.5 - rank,
                Region = "EU",
            })],
        },
    };

    /// <summary>
    /// Derives from NetworkMessageEvent so that decks are written and read as a message like the
    /// other three.
    /// </summary>
    public sealed class BenchmarkDecks : NetworkMessageEvent
    {
        [JsonName("decks")]
        public SerializableDeck[]? Decks { get; set; }
    }

    /// <summary>
    /// The envelope around each message. System.Text.Json skips JSON names it finds no property for
    /// and leaves unmatched properties at their default, so a misspelt name here throws nothing:
    /// Value would stay null and the comparison would be against almost no work.
    /// </summary>
    private sealed class PlainMessage<T>
    {
        [JsonPropertyName("name")]
        public string? Name { get; set; }

        [JsonPropertyName("value")]
        public T? Value { get; set; }
    }

    private sealed class PlainMove
    {
        /// <summary>
        /// System.Text.Json reads a Guid only from a string in the dashed form, so an id written as
        /// an object or in another form would throw.
        /// </summary>
        [JsonPropertyName("gameID")]
        public Guid GameID { get; set; }

        [JsonPropertyName("entityID")]
        public Guid EntityID { get; set; }

        [JsonPropertyName("destinationID")]
        public Guid DestinationID { get; set; }

        [JsonPropertyName("positionInParent")]
        public int PositionInParent { get; set; }

        [JsonPropertyName("animDuration")]
        public int AnimDuration { get; set; }
    }

    private sealed class PlainEntity
    {
        [JsonPropertyName("gameID")]
        public Guid GameID { get; set; }

        [JsonPropertyName("entityID")]
        public Guid EntityID { get; set; }

        [JsonPropertyName("entityName")]
        public string? EntityName { get; set; }

        [JsonPropertyName("attributeMap")]
        public List<PlainAttribute>? AttributeMap { get; set; }

        [JsonPropertyName("owningPlayerID")]
        public Guid OwningPlayerID { get; set; }

        [JsonPropertyName("destinationID")]
        public Guid DestinationID { get; set; }

        /// <summary>
        /// makeEntity sets neither this nor the duration. Where the text lacks them they stay 0,
        /// and the library still writes them by default.
        /// </summary>
        [JsonPropertyName("positionInParent")]
        public int PositionInParent { get; set; }

        [JsonPropertyName("animDuration")]
        public int AnimDuration { get; set; }
    }

    private sealed class PlainDecks
    {
        [JsonPropertyName("decks")]
        public PlainDeck[]? Decks { get; set; }
    }

    private sealed class PlainDeck
    {
        [JsonPropertyName("deckID")]
        public Guid DeckID { get; set; }

        /// <summary>
        /// The JSON name is deckName, unlike the property.
        /// </summary>
        [JsonPropertyName("deckName")]
        public string? Name { get; set; }

        [JsonPropertyName("attributes")]
        public List<PlainAttribute>? Attributes { get; set; }

        [JsonPropertyName("piles")]
        public Dictionary<string, Guid[]>? Piles { get; set; }
    }

    private sealed class PlainAttribute
    {
        /// <summary>
        /// The attribute's key, which is a number in spite of the name.
        /// </summary>
        [JsonPropertyName("name")]
        public int Name { get; set; }

        /// <summary>
        /// Can't hold null, and a JSON null would throw. The attributes made above all have a
        /// number here.
        /// </summary>
        [JsonPropertyName("value")]
        public int Value { get; set; }

        [JsonPropertyName("originalValue")]
        public int OriginalValue { get; set; }
    }

    private sealed class PlainRanking
    {
        [JsonPropertyName("entries")]
        public Dictionary<string, PlainEntry[]>? Entries { get; set; }
    }

    private sealed class PlainEntry
    {
        [JsonPropertyName("accountID")]
        public Guid AccountID { get; set; }

        [JsonPropertyName("username")]
        public string? Username { get; set; }

        [JsonPropertyName("rank")]
        public int Rank { get; set; }

        [JsonPropertyName("displayRank")]
        public string? DisplayRank { get; set; }

        [JsonPropertyName("score")]
        public double Score { get; set; }

        [JsonPropertyName("region")]
        public string? Region { get; set; }

        [JsonPropertyName("movement")]
        public int Movement { get; set; }
    }
}
