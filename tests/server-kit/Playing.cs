using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.testing;

/// <summary>A client that plays, and checks again and again that it knows as much as one who comes new, unless the server runs elsewhere.</summary>
internal sealed class Playing(LocalServer? server, RawClient client, string username, Chooser chooser) : IDisposable
{
    private readonly Queue<(string Name, JsonObject Value)> heard = [];
    private readonly Queue<(string Name, JsonNode Value)> bundle = [];

    public Mirror Mirror { get; private set; } = new();

    /// <summary>What was said of the match before it began.</summary>
    public JsonObject? Found { get; private set; }

    /// <summary>What the client says besides; none if it behaves.</summary>
    public Rubbish? Rubbish { get; init; }

    public bool IsInMatch => Found is not null && !Mirror.IsCompleted;

    public string Username => username;

    /// <summary>What the server said after the sign-in, by name.</summary>
    public IReadOnlyDictionary<string, JsonNode> Greetings => client.Greetings;

    public string AccountID => (string)client.Account["accountID"]!;

    /// <summary>The names of what was heard beside the match.</summary>
    public List<string> Others { get; } = [];

    /// <summary>Signs in to an account of this name.</summary>
    /// <param name="seed">Of what the player chooses.</param>
    /// <param name="situation">In which the account begins; null for one that is there already.</param>
    public static async Task<Playing> Join(LocalServer server, string name, int seed, string? situation = "returning-player", Rubbish? rubbish = null)
    {
        if (situation is not null)
        {
            server.MakeAccount(name, "secret", situation);
        }

        return new Playing(server, await RawClient.SignIn(server, name), name, new Chooser(seed)) { Rubbish = rubbish };
    }

    public Task Say(string name, params (string Key, JsonNode? Value)[] members) =>
        client.Send(name, new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, member.Value))));

    public Task SayInMatch(string name, params (string Key, JsonNode? Value)[] members) => Say(name, [("gameID", (string)Found!["gameID"]!), .. members]);

    /// <summary>Wants to play with a theme deck.</summary>
    /// <param name="isForFun">Whether nothing depends on it, whatever the queue.</param>
    public Task Queue(string deck, string queue = "VantrelOneVsOne", bool isForFun = false) => enter(
        queue,
        CardSet.Shipped.Decks.Single(one => one.Name == deck).Cards.SelectMany(pile => Enumerable.Repeat(pile.Card.ID, pile.Count)),
        market: [],
        isForFun ? new JsonObject { ["practice"] = "true" } : []);

    public Task Queue(IEnumerable<Guid> deck, params Guid[] market) => enter("VantrelOneVsOne", deck, market, []);

    /// <summary>Goes on with the match of which the server spoke at the sign-in.</summary>
    public async Task<JsonObject> ComeBack()
    {
        var match = Assert.Contains("PlayerStillInGame", Greetings);
        await Say("ReconnectToGame", ("gameID", (string)match["gameID"]!));
        return await HearOf("MatchFound");
    }

    /// <summary>Until there is an offer, or the match is over.</summary>
    public async Task Listen()
    {
        while (Mirror.Offer is null && !Mirror.IsCompleted)
        {
            await hear();
        }
    }

    /// <summary>Until there is an offer of this kind.</summary>
    public async Task<JsonObject> ListenFor(string offer)
    {
        while (Mirror.Offer?.Name != offer)
        {
            await hear();
        }

        return Mirror.Offer!.Value.Value;
    }

    public Task HearNext() => hear();

    /// <summary>Of this match, also if the player is taken to another one before they hear its results.</summary>
    public async Task ListenToTheEnd()
    {
        var match = Found;

        // It may not have begun yet.
        while (!Mirror.IsCompleted && Found == (match ??= Found))
        {
            await hear();
        }
    }

    /// <summary>The next message of this name, also if it has been heard in between.</summary>
    public async Task<JsonObject> HearOf(string name) => (await HearOneOf(name)).Value;

    /// <inheritdoc cref="HearOf"/>
    public async Task<(string Name, JsonObject Value)> HearOneOf(params string[] names)
    {
        while (true)
        {
            while (heard.TryDequeue(out var message))
            {
                if (names.Contains(message.Name))
                {
                    return message;
                }
            }

            await hear();
        }
    }

    /// <summary>What has been heard so far answers nothing that is asked from now on.</summary>
    public void Forget() => heard.Clear();

    /// <param name="offers">How many are answered, if not all.</param>
    public async Task PlayOn(int offers = int.MaxValue)
    {
        for (var i = 0; i < offers && !Mirror.IsCompleted; i++)
        {
            await Listen();

            if (Mirror.Offer is { } offer)
            {
                // Both decide about their first hands at the same time; later the match stands still now.
                if (offer.Name != "MulliganChoiceRequired" && i % 4 == 0)
                {
                    compare();
                }

                if (i % 8 == 7)
                {
                    await LookBack();
                }

                if (Rubbish is { IsDue: true } && await talkRubbish(offer.Value))
                {
                    continue;
                }

                foreach (var (name, value) in chooser.Answer(offer.Name, offer.Value))
                {
                    await client.Send(name, value);
                }

                await waitFor(offer.Value);
            }
        }
    }

    /// <summary>Has the other side give up, as soon as this turn has begun, whosever it is.</summary>
    public async Task Win(int turn = 5)
    {
        var (match, seat) = server!.Matches.Of(server.Accounts.Find(username)!)!.Value;

        await Listen();

        // As long as the player is asked something the match stands still.
        while (match.Table.Match.Round < turn)
        {
            await PlayOn(1);
            await Listen();
        }

        match.Post(() => match.Table.ResignMatch(1 - seat));
        await ListenToTheEnd();
    }

    /// <summary>An answer that isn't left to chance.</summary>
    public async Task Answer((string Name, JsonObject Value) offer, string name, (string Key, JsonNode? Value) answer)
    {
        await SayInMatch(name, answer, ("counter", (int)offer.Value["counter"]!));
        await waitFor(offer.Value);
    }

    /// <summary>Sees once more what has happened since the last answer, unless the match is over meanwhile, or they are taken to another one.</summary>
    public async Task LookBack()
    {
        var (match, before) = (Mirror, Mirror.Replays);
        await SayInMatch("Replay", ("queueName", "MyLastInput"));

        while (Mirror == match && !match.IsCompleted && match.Replays == before)
        {
            await hear();
        }
    }

    public void Dispose() => client.Dispose();

    private static JsonArray pile(IEnumerable<Guid> cards) => [.. cards.Select(card => (JsonNode)card.ToString())];

    private Task enter(string queue, IEnumerable<Guid> deck, Guid[] market, JsonObject options) => Say(
        "RequestQueueMatch",
        ("deck", new JsonObject
        {
            ["deckID"] = Guid.Empty.ToString(),
            ["deckName"] = "Mine",
            ["attributes"] = new JsonArray(),
            ["piles"] = new JsonObject { ["GeneralPile"] = pile(deck), ["ConjurePile"] = pile(market) },
        }),
        ("queueName", queue),
        ("clientOptions", options));

    /// <returns>Whether the player is asked anew after that.</returns>
    private async Task<bool> talkRubbish(JsonObject offer)
    {
        foreach (var (name, value) in Rubbish!.All(Mirror.IDs, offer))
        {
            await client.Send(name, value);
        }

        await LookBack();
        return Mirror.Offer?.Value != offer;
    }

    private async Task waitFor(JsonObject offer)
    {
        while (Mirror.Offer?.Value == offer)
        {
            await hear();
        }
    }

    private async Task hear()
    {
        if (!bundle.TryDequeue(out var message))
        {
            message = await client.Hear();

            if (message.Name == "MessageBundleMessage")
            {
                foreach (var one in message.Value["messages"]!.AsArray())
                {
                    bundle.Enqueue(((string)one!["name"]!, one["value"]!));
                }

                message = bundle.Dequeue();
            }
        }

        // Clients hear what is in a notice as if it had come by itself.
        if (message.Name == "Notification")
        {
            var inside = JsonNode.Parse((string)message.Value["payload"]!)!;
            message = ((string)inside["name"]!, inside["value"]!);
        }

        var (name, value) = message;

        if (name == "MatchFound")
        {
            (Found, Mirror) = (value.AsObject(), new Mirror());
        }

        if (name != "SequenceMessage")
        {
            heard.Enqueue((name, value.AsObject()));
            Others.Add(name);
        }

        // The results of a match that the player was taken from, or didn't come back to in time, are no part of this one.
        if (name != "VantrelGameCompleted" || (string)value["gameID"]! == (string?)Found?["gameID"])
        {
            Mirror.Hear(name, value.AsObject());
        }
    }

    private void compare()
    {
        if (server is null)
        {
            return;
        }

        var (match, seat) = server.Matches.Of(server.Accounts.Find(username)!)!.Value;
        var newcomer = new Telling(seat, match.Game, _ => { });
        var state = JsonNode.Parse(Json.Write(newcomer.State(match.Table.Match)))!.AsObject();
        Assert.Equal(Mirror.Describe(state), Mirror.Describe());
    }
}
