/*
 * Checks a player's choice of emotes against what they own and what everybody has, then stores it
 * as an attribute of the account. One wrong place or phrase refuses the whole choice, and nothing
 * is changed.
 */
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matches;

/// <summary>What the player can say in matches, by its place.</summary>
internal sealed class VantrelSetAvatarEmotes : Request
{
    /// <summary>What everybody can say who has chosen nothing else.</summary>
    public static readonly IReadOnlyDictionary<string, string> Everybodys = new OrderedDictionary<string, string>
    {
        ["emote1"] = "emote.wellplayed",
        ["emote2"] = "emote.greet",
        ["emote3"] = "emote.thanks",
        ["emote4"] = "emote.curse",
        ["emote5"] = "emote.oops",
        ["emote6"] = "emote.taunt",
    };

    /// <summary>
    /// PrivateChat accepts emotes by these places too, so a change to the table changes both.
    /// </summary>
    public static IEnumerable<string> Places => Everybodys.Keys;

    public required Dictionary<string, string> Emotes { get; init; }

    /// <summary>
    /// The client learns only that it failed; the reason isn't passed on.
    /// </summary>
    public override object Refuse(string reason) => new VantrelFailedToSetEmotes();

    protected override void Answer(Session session, Account account)
    {
        // They are shown to whoever plays with them.
        var cards = session.Server.Cards;
        var owned = Ownership.Of(account, cards);
        // Phrases of owned belongings, together with the six that everybody has.
        var phrases = cards.Set.Belongings.Where(one => owned.ContainsKey(one.ID)).Select(static one => one.Phrase?.Key).Concat(Everybodys.Values).ToHashSet();

        // Places may be left out, but "emote7" is refused. The same phrase may stand in several
        // places.
        if (Emotes.Keys.Except(Places).Any() || !phrases.IsSupersetOf(Emotes.Values))
        {
            throw new RefusedException("emotes");
        }

        session.Change(new GameAttribute(AccountAttributes.Emotes, Emotes));
    }
}

internal sealed record VantrelFailedToSetEmotes;
