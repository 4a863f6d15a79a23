/*
 * Follows one deck's own portrait from the choice at its table to the deck list, and checks that
 * the account's portrait stays as it was. The test goes through the screens in order: table,
 * saying, "Take", back to the cards, then out to the deck selection. It reads the deck model and
 * the account directly for the proof, and the screen for what the player is told.
 */
using vantrel.cards.archetypes;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.decks.select.display;
using vantrel.looks;
using vantrel.match.emotes;
using vrk.core.account;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.looks;

public sealed class DeckTableTests : IDisposable
{
    private readonly SignedInGame game = new("half-a-deck", "DeckBuilder");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Deck_HasATableOfItsOwn_WhichTheAccountDoesNotShare()
    {
        var deck = Finder.FindOrThrow<DeckEditScene>().Model;
        var name = deck.Composition.GetOne<DeckName>().Name;
        // Kept from before the first click, to be compared with the deck's portrait and with the
        // account's after the table has closed.
        var mine = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value;
        game.Input.Click(game.Find<Button>("Table"));
        game.RunUntil(() => game.Texts().Contains("Your table"));
        game.Input.Click(game.Find<Toggle>("portrait"));
        game.Settle();

        // The first one leaves it to the account.
        game.Input.Click(game.All<Button>("portraits")[3]);
        game.RunFrames(2);
        game.Input.Click(game.Find<Button>("saying"));
        game.RunFrames(2);
        Assert.Equal(game.Find<AvatarSpecialEmoteRenderer>().GetComponent<Text>()!.Value, game.Find<PlayerSpeechBubble>("MyWords").Speech);
        game.Input.Click(game.Find<Button>("Take"));
        game.RunFrames(2);
        // The deck holds exactly one portrait of its own, and it differs from the account's. Were
        // they equal, the later look at the account would prove nothing.
        Assert.NotEqual(mine, Assert.Single(deck.GetCosmeticsArchetypeList(DeckConstants.AVATAR_PILE)!));
        Assert.Equal(name, deck.Composition.GetOne<DeckName>().Name);

        // The way back leads to the cards first.
        Finder.FindOrThrow<DeckbuilderBackButton>().GoBack();
        game.RunUntil(() => !game.Texts().Contains("Your table"));
        Assert.Equal("DeckBuilder", game.Engine.Scenes.Current.Name);
        Assert.Equal(mine, AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value);

        // Among the others one sees that it is special.
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Contains("Saved, but not ready to play"));
        game.Settle();
        game.Input.Click(game.Find<Button>("GreenButton"));
        // More than one deck has to be shown, or the single sign below couldn't tell this deck
        // from the others.
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "DeckBuilderDeckSelect" && game.All<CustomizedDeckRenderer>().Count > 1);
        game.Settle();
        Assert.Single(game.All<StringTooltipSource>("Own"), static sign => sign.ActiveAndEnabled);
    }
}
