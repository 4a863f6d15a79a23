/*
 * Checks the JSON of guest accounts in both directions: attributes read from the nested client
 * object, and a token sent as part of a message.
 */
using vrk.core.account.messages;
using vrk.testing;

namespace vrk.core.tests.account;

public sealed class GuestAccountTests
{
    [Fact]
    public void Guest_HasTheAttributesForTheClient()
    {
        var guest = JSON.Deserialize<GuestAccountInfo>("""{"attributes": {"client": {"ScreenName": "Ash", "GuestAccount": true, "ScreenNameID": 5}}}""")!;

        Assert.Equal(("Ash", true), (guest.ScreenName, guest.GuestAccount));
        // The wrongly typed value passes deserialization and throws only when the property is
        // read.
        Assert.Throws<InvalidCastException>(() => guest.ScreenNameID);
        Assert.Equal((null, false), (new GuestAccountInfo().ScreenName, new GuestAccountInfo().GuestAccount));
    }

    [Fact]
    public void MalformedToken_IsLeftOut()
    {
        using var game = new HeadlessGame();

        Assert.Equal(
            """{"name":"RegisterGuestAccountWithToken","value":{"accountData":{"a":[1]}}}""",
            JSON.ToJSON(new RegisterGuestAccountWithToken("""{"a": [1]}""")));
        Assert.Equal("""{"name":"RegisterGuestAccountWithToken","value":{}}""", JSON.ToJSON(new RegisterGuestAccountWithToken("sesame")));
        // The message goes out without the token, and the one log entry must not reveal its text.
        Assert.DoesNotContain("sesame", Assert.Single(game.Log));
    }
}
