using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.profiles;

/// <summary>Keeps what a player's last matches were like, with the decks that they played.</summary>
internal sealed class History : Aftermath
{
    private const int most = 20;
    private const string note = "history";

    /// <summary>The newest first.</summary>
    public static List<PlayedMatch> Of(Account account) => account.Note<List<PlayedMatch>>(note) ?? [];

    public static void Keep(Account account, IEnumerable<PlayedMatch> matches) => account.SetNote(note, matches.Take(most).ToList());

    public override bool IsForEveryMatch => true;

    /// <summary>Only afterwards: players wait for the end of their match. Nobody is beaten by a puzzle, which is tried until it is solved.</summary>
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.Game.For.Feature != "Puzzle")
        {
            played.Afterwards.Add(() => keep(played));
        }
    }

    private static void keep(Played played)
    {
        var (game, seat, now) = (played.Game, played.Seat, played.Server.Time.GetUtcNow().ToUnixTimeMilliseconds());
        var (me, other) = (game.Players[seat], game.Players[1 - seat]);
        var mine = sideOf(played.Setup, seat);
        var side = Side.Of(me, mine, mine.Deck.Select(static card => card.Card));

        if (played.Server.Cards.Set.Decks.FirstOrDefault(deck => deck.Name == me.DeckName) is { } ready)
        {
            side = side with { Deck = TextKeys.NameOf(ready) };
        }

        Keep(played.Account, Of(played.Account).Prepend(new PlayedMatch(
            game.ID, side, Side.Of(other, sideOf(played.Setup, 1 - seat), played.Deeds.EnemyCards), played.HasWon, $"profile.match.{wayOf(game)}")
        {
            WentFirst = played.Deeds.WentFirst,
            IsAlone = !other.IsPerson,
            At = now,
            Turns = played.Deeds.Turns,
            Lasted = game.Began > 0 ? now - game.Began : null,
            Cards = [.. mine.Deck.Select(static card => $"{card.Card.Number}")],
        }));
    }

    private static PlayerSetup sideOf(MatchSetup setup, int seat) => seat == 0 ? setup.One : setup.Other;

    private static string wayOf(Game game) => game.For.Feature == "Versus" ? game.Mode : game.For.Feature;
}

/// <summary>A match as one of its players remembers it.</summary>
/// <param name="Way">What it was played for, as the key of a text.</param>
internal sealed record PlayedMatch(Guid GameID, Side Mine, Side Theirs, bool HasWon, string Way)
{
    public bool WentFirst { get; init; }

    public bool IsAlone { get; init; }

    /// <summary>In milliseconds since 1970.</summary>
    public long At { get; init; }

    public int Turns { get; init; }

    /// <summary>In milliseconds.</summary>
    public long? Lasted { get; init; }

    /// <summary>The numbers of all cards of the player's deck.</summary>
    public string[] Cards { get; init; } = [];
}

/// <summary>Who played, and with what.</summary>
/// <param name="Name">Of the player: words, or the key of a text.</param>
/// <param name="Deck">What the deck is called, in the same way: ready-made ones have names in every language.</param>
/// <param name="Picture">On the deck's box.</param>
internal sealed record Side(string Name, string Deck, string Picture, string[] Colors)
{
    /// <param name="known">The cards of which whoever remembers the match knows.</param>
    public static Side Of(Participant player, PlayerSetup setup, IEnumerable<Card> known) =>
        new(player.Name, player.DeckName ?? "", player.DeckPicture ?? pictureOf(known) ?? player.Avatar.Picture, colorsOf(setup));

    /// <summary>Of the rarest card, as long as nobody has chosen another one.</summary>
    private static string? pictureOf(IEnumerable<Card> known) =>
        known.Where(static card => card.Kind != CardKind.Power).MaxBy(static card => card.Rarity) is { } best ? Pictures.Of(best) : null;

    private static string[] colorsOf(PlayerSetup setup) =>
        [.. Enum.GetValues<Color>().Where(color => setup.Deck.Any(card => card.Influence[(int)color] > 0)).Select(static color => $"{color}")];
}
