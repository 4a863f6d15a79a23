using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.live;
using vantrel.server.conversations.matches;
using vantrel.server.decks;
using vantrel.server.looks;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.profiles;

namespace vantrel.server.matches.live;

/// <summary>Who plays, and how they want to be seen.</summary>
internal static class Participants
{
    /// <param name="deck">The one that the player has chosen, with what they have chosen for it. Otherwise they look as they always do.</param>
    public static Participant PersonOf(Account account, Edition cards, SerializableDeck? deck = null)
    {
        var chosen = deck?.Piles;
        var wardrobe = new Wardrobe(account, cards);
        var totem = find(BelongingKind.Totem, DeckPiles.Totem, AccountAttributes.Totem);
        var avatar = find(BelongingKind.Avatar, DeckPiles.Avatar, MatchAttributes.AvatarID) ?? first(BelongingKind.Avatar)!;
        var cardBack = find(BelongingKind.CardBack, DeckPiles.CardBack, MatchAttributes.CardBack) ?? first(BelongingKind.CardBack);
        var always = account.Read<Dictionary<string, string>>(AccountAttributes.Emotes);
        var emotes = new Dictionary<string, string>();

        foreach (var (i, (place, everybodys)) in VantrelSetAvatarEmotes.Everybodys.Index())
        {
            var own = find(BelongingKind.Emote, FormattableString.Invariant($"Emote{i + 1}Pile"))?.Phrase?.Key;
            emotes[place] = own ?? always?.GetValueOrDefault(place) ?? everybodys;
        }

        return new Participant(account.ID, account.Read<string>(AccountAttributes.ScreenName)!, account.Read<string>(AccountAttributes.ScreenNameID)!)
        {
            Avatar = new(avatar.ID, Pictures.Of(avatar)),
            DeckID = deck?.DeckID,

            // It is kept with the match.
            DeckName = deck?.DeckName is { Length: <= SerializableDeck.LongestName } name ? name : null,
            CardBack = cardBack is null ? null : wardrobe.NowOf(cardBack).ID,
            DeckPicture = find(BelongingKind.DeckPicture, DeckPiles.Box) is { } box ? Pictures.Of(box) : null,
            Totem = totem?.ID,
            TotemLevel = totem is { Grows: true } ? account.Read<int>(Totems.LevelOf(totem.Colors[0])) : 0,
            Board = boardOf()?.ID,
            Since = account.Read<long>(AccountAttributes.CreatedOn),
            HasBounty = account.Read<bool>(AccountAttributes.HasBounty),
            Emotes = emotes,
        };

        Belonging? find(BelongingKind kind, string pile, int? attribute = null)
        {
            Guid[] ids = [.. chosen?.GetValueOrDefault(pile) ?? [], attribute is { } number ? account.Read<Guid>(number) : Guid.Empty];
            return ids.Select(id => wardrobe.Find(id, kind)).FirstOrDefault(static found => found is not null);
        }

        // Another one each match, if there are several.
        Belonging? boardOf()
        {
            Guid[][] choices = [chosen?.GetValueOrDefault(DeckPiles.Boards) ?? [], account.Read<Guid[]>(AccountAttributes.Boards) ?? []];
            var boards = choices.Select(ids => ids.Distinct().Select(id => wardrobe.Find(id, BelongingKind.Playmat)).OfType<Belonging>().ToArray())
                .FirstOrDefault(static some => some.Length > 0);
            return boards is null ? first(BelongingKind.Playmat)
                : boards is [var only] ? only
                : Random.Shared.GetItems(Array.FindAll(boards, board => board.ID != account.Note<Guid>(RememberWhatWasPlayed.LastBoard)), 1)[0];
        }

        Belonging? first(BelongingKind kind) => cards.Set.Belongings.FirstOrDefault(belonging => belonging.Kind == kind);
    }

    /// <summary>Somebody whom players know.</summary>
    /// <param name="avatar">Their picture and name.</param>
    public static Participant Computer(Belonging avatar, Belonging? cardBack, Belonging? totem = null) =>
        new(Guid.NewGuid(), TextKeys.NameOf(avatar.Number), "0000")
        {
            IsPerson = false, Avatar = new(avatar.ID, Pictures.Of(avatar)), CardBack = cardBack?.ID, Totem = totem?.ID, TotemLevel = 2,
        };

    /// <summary>Whoever has the second side of a match that a player begins. It is the same opponent each time.</summary>
    public static Participant Computer(CardSet cards, Participant player, MatchSetup setup) =>
        Computer(cards, player, setup.Other.Deck, setup.SeedFor("opponent"));

    /// <summary>It looks like one of those whose pictures players can have, but not like the player, and as its deck's colours do.</summary>
    /// <param name="seed">The same one looks the same.</param>
    public static Participant Computer(CardSet cards, Participant player, IReadOnlyList<Printed> deck, ulong seed)
    {
        var dice = new Dice(seed);
        return Computer(any(BelongingKind.Avatar)!, any(BelongingKind.CardBack), any(BelongingKind.Totem));

        Belonging? any(BelongingKind kind)
        {
            Belonging[] all = [.. cards.Belongings.Where(one => one.Kind == kind && one.Tier is null && one.ID != player.Avatar.ID && one.ID != player.Totem)];
            Belonging[] fitting = [.. all.Where(one => one.Colors.Any(color => deck.Any(card => card.Influence[(int)color] > 0)))];
            return fitting.Length > 0 ? dice.Pick(fitting) : all.Length > 0 ? dice.Pick(all) : null;
        }
    }

    /// <summary>Clocks run for people who keep others waiting: each other, or those who wait for the match's end.</summary>
    public static Participant[] WithClocks(Purpose purpose, params Participant[] players) => purpose.IsTimed || players.All(static player => player.IsPerson)
        ? [.. players.Select(static player => player.IsPerson ? player with { ClockID = Guid.NewGuid() } : player)]
        : players;
}
