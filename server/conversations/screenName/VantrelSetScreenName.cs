/*
 * Gives the account a new screen name if People.IsAllowed accepts it. The check comes before the
 * change, so a refused name leaves the old one in place. The exception carries the key of a text,
 * and Refuse puts such a reason into the error message.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.screenName;

/// <summary>The player chooses the name that others see.</summary>
internal sealed class VantrelSetScreenName : Request
{
    [JsonPropertyName("ScreenName")]
    public required string ScreenName { get; init; }

    public override object Refuse(string reason) => new VantrelScreenNameError(reason);

    protected override void Answer(Session session, Account account)
    {
        if (!People.IsAllowed(ScreenName))
        {
            throw new RefusedException("landing.screennamerules.label");
        }

        session.Change(new GameAttribute(AccountAttributes.ScreenName, ScreenName));
    }
}

internal sealed record VantrelScreenNameError([property: JsonPropertyName("Error")] string Error);
