using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matches;

/// <summary>A player says something to his opponent: one of his emotes by its place, or a sound that everybody can make.</summary>
internal sealed class PrivateChat : Request
{
    private const string sound = "emote.hmm";

    public required Guid AccountID { get; init; }

    public required string Message { get; init; }

    public string? Purpose { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var isEmote = Purpose == "Emote_Key" && VantrelSetAvatarEmotes.Places.Contains(Message);
        var isSound = Purpose == "Emote" && Message == sound;

        if ((isEmote || isSound) && session.Server.Matches.Of(account) is var (match, seat) && match.Game.Players[1 - seat].AccountID == AccountID)
        {
            match.Post(() => match.Table.Speak(seat, new VantrelEmote(account.ID, Message, isEmote ? "Key" : "Emote")), session, seat);
        }
    }
}

internal sealed record VantrelEmote(Guid Player, string Emote, string Purpose);
