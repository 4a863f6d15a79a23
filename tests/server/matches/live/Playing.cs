using System.Text.Json.Nodes;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.tests.matches.live;

/// <summary>A client that plays, and checks after each answer that it knows as much as one who comes new.</summary>
internal sealed class Playing(LocalServer server, RawClient client, string username, Chooser chooser) : IDisposable
{
    public Mirror Mirror { get; private set; } = new();

    public JsonObject? Found { get; private set; }

    /// <summary>What was heard beside the match.</summary>
    public List<(string Name, JsonObject Value)> Others { get; } = [];

    public Task Say(string name, JsonObject value) => client.Send(name, value);

    /// <summary>Until there is an offer, or the match is over.</summary>
    public async Task Listen()
    {
        do
        {
            await Hear();
        }
        while (Mirror.Offer is null && !Mirror.IsCompleted);
    }

    public async Task Hear()
    {
        var (name, value) = await client.Hear();

        if (name == "MatchFound")
        {
            Found = value.AsObject();
        }

        Others.Add((name, value.AsObject()));
        Mirror.Hear(name, value.AsObject());
    }

    public async Task PlayOn()
    {
        while (!Mirror.IsCompleted)
        {
            await Listen();

            if (Mirror.Offer is { } offer)
            {
                // Both decide about their first hands at the same time; later the match stands still now.
                if (offer.Name != "MulliganChoiceRequired")
                {
                    compare();
                }

                await Answer(offer);
            }
        }
    }

    public async Task Answer((string Name, JsonObject Value) offer)
    {
        foreach (var (name, value) in chooser.Answer(offer.Name, offer.Value))
        {
            await client.Send(name, value);
        }

        while (Mirror.Offer == offer)
        {
            await Hear();
        }
    }

    public void Dispose() => client.Dispose();

    private void compare()
    {
        var account = server.Accounts.Find(username)!;
        var (match, seat) = server.Matches.Of(account)!.Value;
        var newcomer = new Telling(seat, match.Game, _ => { });
        var state = JsonNode.Parse(Json.Write(newcomer.State(match.Table.Match)))!.AsObject();
        Assert.Equal(Mirror.Describe(state), Mirror.Describe());
    }
}
