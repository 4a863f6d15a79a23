using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.conversations.matches;

namespace vantrel.server.tests.conversations;

public sealed partial class StrangersTests
{
    private const int samples = 12;

    /// <summary>Whoever takes part may tell others of it. Nothing else that a player has can come from somebody else.</summary>
    private static readonly string[] hers =
    [
        "changes FROM entries", "currency || ' ' || amount FROM balances", "archetype || ' ' || amount FROM copies", "run FROM runs",
        "contents FROM chests", "key || ' ' || value FROM attributes", "name || ' ' || value FROM notes",
    ];

    /// <summary>Every message that there is, in its right form, with rubbish in it or with what belongs to somebody else.</summary>
    [Fact]
    public async Task WhateverIsAsked_NoServerFails_AndNobodyElseNotices()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "forge-midway");
        server.MakeAccount("mallory", "secret", "returning-player");
        using var ann = await RawClient.SignIn(server, "ann");
        var account = server.Accounts.Find("ann")!;
        var before = hers.Select(what => describe(account, what)).ToArray();
        var known = GUID().Matches(string.Concat(before)).Select(static match => match.Value).Distinct()
            .Append($"{account.ID}").Concat(CardSet.Shipped.Belongings.Select(static one => $"{one.ID}")).ToArray();
        var rubbish = new Rubbish(1);
        var mallory = await RawClient.SignIn(server, "mallory");

        foreach (var message in Parts.Types<Request>().Where(static type => !type.IsAssignableTo(typeof(MatchRequest))))
        {
            for (var i = 0; i < samples; i++)
            {
                await mallory.Send(message.Name, rubbish.Any(message, known));
                await mallory.Send("GetRerollTime");

                if (!await isStillThere(mallory))
                {
                    mallory.Dispose();
                    mallory = await RawClient.SignIn(server, "mallory");
                }
            }
        }

        mallory.Dispose();
        Assert.DoesNotContain(server.Complaints, static complaint => complaint.Contains("the server failed", StringComparison.Ordinal));
        Assert.Equal(before, hers.Select(what => describe(account, what)));
        await ann.Send("GetRerollTime");
    }

    /// <returns>False once the server has had enough of the client.</returns>
    private static async Task<bool> isStillThere(RawClient client)
    {
        while (true)
        {
            var (number, flags, body) = await client.Read();

            if (flags == RawClient.ConnectionError || body.Contains("\"RerollTime\"", StringComparison.Ordinal))
            {
                return flags != RawClient.ConnectionError;
            }

            if (number != 0 && flags != RawClient.Acknowledgement)
            {
                await client.Acknowledge(number);
            }
        }
    }

    private static string describe(Account account, string what) =>
        string.Join('\n', account.Database.Read($"SELECT {what} WHERE account = ?", static row => row.Text(0), account.Number));

    [GeneratedRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}")]
    private static partial Regex GUID();
}
