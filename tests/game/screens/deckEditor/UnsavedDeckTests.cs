using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.cards;
using vantrel.decks.edit;
using vantrel.decks.formats.messages;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.social;
using vrk.core.decks;
using vrk.engine.ui;
using static vrk.core.localization.TextLocalization;

namespace vantrel.tests.deckEditor;

/// <summary>Whatever leads players away from a deck with changes, they are asked first what becomes of it.</summary>
public sealed class UnsavedDeckTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));

    public UnsavedDeckTests()
    {
        CommandUtil.Execute(new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
    }

    public void Dispose() => game.Dispose();

    /// <summary>They are signed in again for it.</summary>
    [Fact]
    public void AnotherLanguage_WaitsForTheAnswer()
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions")));
        game.Settle();
        game.Find<DropDown>("language").Value = 3;
        game.Input.Click(game.All<Button>("save").Last(static button => button.ActiveAndEnabled));
        expectQuestion();
        Assert.Equal(Locale.en_US, CurrentLocale);
        Assert.True(SessionProvider.Find().Initialized);

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => CurrentLocale == Locale.de_DE, HeadlessGame.FrameTime);
    }

    /// <summary>The list of decks shows that there is no room.</summary>
    [Fact]
    public void DeckThatAFriendHasSent_AndForWhichThereIsNoRoom_WaitsForTheAnswer()
    {
        SessionProvider.Find().DispatchOfflineMessage(new DeckSelectFlavorInfos { Infos = new() { ["Nowhere"] = new() } }, sanitize: false);
        CommandUtil.Execute(new ImportLinkedDeckCommand("FORMAT:Nowhere\n4 Kiln Hound (Set1 #10)"));
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You have no room for another deck."), HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.DeckBuilderDeckSelect, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void AMatchAgainstAFriend_WaitsForTheAnswer()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        friends.ChallengeFriend(friends.Friends.First(static friend => friend.AvailableForChallenge));
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
    }

    [Fact]
    public void AMatchThatWaits_WaitsForTheAnswer()
    {
        call(TimeSpan.FromMinutes(5));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
    }

    /// <summary>There is no time to ask.</summary>
    [Fact]
    public void AMatchThatBeginsByItself_FindsTheDeckSaved()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        call(TimeSpan.Zero);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
        game.WaitForThreads(static () => Decks.Find().All.Values.Any(static deck => deck.GetOne<NameLookup>().Name == "Unfinished"), HeadlessGame.FrameTime);
    }

    private void call(TimeSpan wait) => game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, wait);

    private void expectQuestion()
    {
        game.WaitForThreads(static () => CommandRegistry.IsRunning<ValidateDeckBuilderExit>(), HeadlessGame.FrameTime);
        game.Settle();
    }
}
