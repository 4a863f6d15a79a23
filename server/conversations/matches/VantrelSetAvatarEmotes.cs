using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matches;

/// <summary>What the player can say in matches, by its place.</summary>
internal sealed class VantrelSetAvatarEmotes : Request
{
    public static readonly string[] Places = [.. Enumerable.Range(1, 6).Select(place => FormattableString.Invariant($"emote{place}"))];

    public required Dictionary<string, string> Emotes { get; init; }

    public override object Refuse(string reason) => new VantrelFailedToSetEmotes();

    protected override void Answer(Session session, Account account)
    {
        if (Emotes.Keys.Except(Places).Any())
        {
            throw new RefusedException("There are six places for emotes.");
        }

        session.Change(new GameAttribute(AccountAttributes.Emotes, Emotes));
    }
}

internal sealed record VantrelFailedToSetEmotes;
