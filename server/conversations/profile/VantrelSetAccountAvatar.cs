/*
 * Sets the avatar attribute through the session once the chosen ID has passed two checks. If
 * either fails, a RefusedException leaves the attribute as it was, and Refuse is what makes a
 * failure message of a reason.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.profile;

/// <summary>The player wants another picture.</summary>
internal sealed class VantrelSetAccountAvatar : Request
{
    public required Guid Avatar { get; init; }

    public override object Refuse(string reason) => new VantrelSetAccountAvatarFailure(reason);

    protected override void Answer(Session session, Account account)
    {
        var cards = session.Server.Cards;

        // Both halves are needed: owning alone would let something of another kind pass, and the
        // kind alone a picture that the player doesn't have.
        if (!cards.Set.Belongings.Any(one => one.ID == Avatar && one.Kind == BelongingKind.Avatar) || !Ownership.Of(account, cards).ContainsKey(Avatar))
        {
            throw new RefusedException("looks.notOwned");
        }

        session.Change(new GameAttribute(MatchAttributes.AvatarID, Avatar));
    }
}

internal sealed record VantrelSetAccountAvatarFailure([property: JsonPropertyName("msg")] string Message);
