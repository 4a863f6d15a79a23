/*
 * Checks that messages for a player are kept until that player acknowledges them. Notify leaves
 * two messages for Ann, raw clients sign in one after the other, and Pending reads what still
 * waits for the account that is signed in. They share one server, so what is acknowledged over one
 * connection shows in the next.
 */
using System.Text.Json.Nodes;
using vantrel.server.storage;

namespace vantrel.server.tests.notifications;

public sealed class NoticesTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public NoticesTests()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("bob", "secret", "returning-player");
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task AMessageWaits_UntilItsOwnPlayerHasSeenIt()
    {
        // Ann isn't signed in yet, so this one has to wait for her.
        server.Notify("ann", "SystemMessage", """{"message":"away"}""");
        string first, second;

        using (var client = await RawClient.SignIn(server, "ann"))
        {
            server.Notify("ann", "SystemMessage", """{"message":"in play"}""");
            // A message sent while she is there reaches her at once, but stays in the list too
            // until she acknowledges it.
            second = Id(await client.Expect("Notification"));
            var list = await Pending(client);
            Assert.Equal(
                ["""{"name":"SystemMessage","value":{"message":"away"}}""", """{"name":"SystemMessage","value":{"message":"in play"}}"""],
                list.Select(one => (string)one!["payload"]!));
            first = Id(list[0]!);
            await client.Send("AcknowledgeNotification", new JsonObject { ["notificationID"] = first });
        }

        using (var other = await RawClient.SignIn(server, "bob"))
        {
            // Bob names the id of Ann's message, and then acknowledges everything. Neither may
            // take away what waits for her.
            await other.Send("AcknowledgeNotification", new JsonObject { ["notificationID"] = second });
            await other.Send("AcknowledgeAllNotifications");
            Assert.Empty(await Pending(other));
        }

        using var later = await RawClient.SignIn(server, "ann");
        // Ann has acknowledged the first message herself, so just the second is left.
        Assert.Equal([second], (await Pending(later)).Select(one => Id(one!)));
        await later.Send("AcknowledgeAllNotifications");
        Assert.Empty(await Pending(later));
        Assert.Empty(server.Complaints);
    }

    private static string Id(JsonNode notification) => (string)notification["notificationID"]!;

    private static async Task<JsonArray> Pending(RawClient client)
    {
        await client.Send("GetNotifications");
        return (await client.Expect("NotificationsRequested"))["notificationList"]!.AsArray();
    }
}
