/*
 * Checks what players get to see of each other before a match. PersonOf makes a person from an
 * account, the cards and, if given, a deck whose piles name the avatar, card back and emotes;
 * Computer picks an opponent for a match setup.
 */
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.tests.matches.live;

public sealed class ParticipantsTests
{
    [Fact]
    public void PlayersWhoHaveChosenNothing_SayWhatEverybodyCan()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "new-player");
        // Without a deck there are no piles to read, so the emotes come from what is given to
        // everybody.
        var emotes = Participants.PersonOf(server.Accounts.Find("ann")!, server.Cards).Emotes;
        Assert.Equal((6, "emote.greet"), (emotes.Count, emotes["emote2"]));
    }

    /// <summary>
    /// Both cases ask for the same three things. The returning player gets another avatar and card
    /// back than the deck names, but the same emote.
    /// </summary>
    [Theory]
    [InlineData("full-collection", "The Night Queen", "Banked Fire", "emote.taunt2")]
    [InlineData("returning-player", "The Wayfarer", "Nightfall", "emote.taunt2", TestDisplayName = "What they don't own doesn't show")]
    public void Players_LookAsTheyHaveChosenWithTheirDeck(string situation, string avatar, string cardBack, string emote)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", situation);
        var ann = Participants.PersonOf(server.Accounts.Find("ann")!, server.Cards, new SerializableDeck(Guid.NewGuid(), "Mine", [], new()
        {
            ["PlaymatAvatarPile"] = [named("The Night Queen").ID],
            ["CardbackPile"] = [named("Banked Fire").ID],
            ["Emote2Pile"] = [named("Pause for Thought").ID],
        }));
        Assert.Equal((named(avatar).ID, named(cardBack).ID, emote), (ann.Avatar.ID, ann.CardBack, ann.Emotes["emote2"]));

        static Belonging named(string name) => CardSet.Shipped.Belongings.Single(one => one.Name == name);
    }

    /// <summary>Whoever sees them is still to find out who begins.</summary>
    [Fact]
    public void WhoTheComputerIs_DoesNotTellWhoBegins()
    {
        var (cards, side) = (CardSet.Shipped, PlayerSetup.Of(CardSet.Shipped.Decks[0], CardSet.Shipped));
        var player = new Participant(Guid.Empty, "ann", "");
        // Both sides are equal, so only the seed differs between the 200 setups. They are grouped
        // by the computer's name, each with the seat that begins.
        var met = Enumerable.Range(1, 200).Select(seed => new MatchSetup((ulong)seed, side, side))
            .GroupBy(setup => Participants.Computer(cards, player, setup).Name, static setup => Match.Begin(setup).Active);
        // A name that came with only one beginning seat would give it away, and its group would be
        // [0] or [1] instead of [0, 1].
        Assert.All(met, static begun => Assert.Equal([0, 1], begun.Distinct().Order()));
    }
}
