using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.engine.ui;

namespace vantrel.tests.decks.select;

/// <summary>What stands beside a player's decks: those of their last runs, and their totems.</summary>
public sealed class BesideDecksTests
{
    [Fact]
    public void DeckOfTheLastForge_BecomesOneOfThePlayersOwn()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var forged = Decks.Find().All.Values.First().ToSerializableDeck();
        forged.DeckID = new DeckID(Guid.NewGuid());
        forged.Attributes = new MutableAttributes([VantrelAttributes.Hidden.Factory(true), VantrelAttributes.DeckTags.Factory(["LastForgeDeck"])]).AsReadOnly;
        SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = forged.DeckID, Deck = forged });
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilderDeckSelect));
        game.Settle();
        Assert.DoesNotContain(game.Find<DeckSelectView>().DeckList, deck => deck.DeckID == forged.DeckID);

        // What the player has copied is no deck.
        game.Host.Machine.Clipboard = "Milk, eggs";
        game.Input.Click(game.Find<Button>("paste"));
        Assert.Contains(L.LT("deckbuilder.import.failed"), game.Texts());
        game.Host.Machine.Clipboard = "4 Kiln Hound (Set1 #10)\n4 Lost Hound (Set1 #999)";
        game.Input.Click(game.Find<Button>("paste"));
        Assert.Contains("No card fits this line of the list: 4 Lost Hound (Set1 #999)", game.Texts());
        Assert.Equal(VtrScenes.DeckBuilderDeckSelect, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Click(game.Find<Button>("Forge"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
        var built = game.Find<DeckEditScene>().Model;
        Assert.True(built.Composition.GetOne<OpenDeck>().UnsavedChanges);
        Assert.Equal(forged.Piles["GeneralPile"].Order(), built.AsSerializableDeck().Piles["GeneralPile"].Order());
    }

    [Fact]
    public void TotemChosenBesideADeck_StandsOnTheBoard()
    {
        using var game = new SignedInGame("own-table", nameof(VtrScenes.Landing));
        var chosen = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad);
        var before = chosen.Value;
        CommandUtil.Execute(new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect));
        game.Settle();
        game.Input.Click(game.Find<Button>("Next"));
        Assert.Equal(before, chosen.Value);
        game.Input.Click(game.Find<Button>("play"));
        game.WaitForThreads(() => chosen.Value != before);
    }
}
