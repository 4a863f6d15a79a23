/*
 * Lets two cards speak in a small match and checks which of them is heard, where from, and what
 * silences it. begin opens the scene, gives the sound controller one looping sound for each card,
 * builds the cards with add and registers place, which shows them where the places dictionary
 * says. A test then plays an occasion through a card's SoundPack, and heard runs a frame and lists
 * what sounds. As the sounds loop, one that is missing was stopped or held back.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.prefabs;
using vantrel.match.sound;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vantrel.sound;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.sound;

namespace vantrel.match.tests.sound;

/// <summary>A match with two cards, one of each player. Each has one sound for all occasions, which doesn't end by itself.</summary>
public sealed class VoicesTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    /// <summary>
    /// Where each card is shown. A card that is taken out is no longer asked for by place.
    /// </summary>
    private readonly Dictionary<DataComposition, Vector3> places = [];
    private EntityComponent mine = null!;
    private EntityComponent theirs = null!;
    private Ear ear = null!;

    public VoicesTests()
    {
        // The scene has to be written before begin opens it by its name.
        game.Write(
            "scenes/Voices",
            """
            <Scene>
              <Object tag="FastFind"><CommandExecutor/><AnimationMatchData/><TestSounds/></Object>
              <Use template="match/Views"/>
            </Scene>
            """);
        begin();
    }

    public void Dispose() => game.Dispose();

    /// <summary>What is heard when both begin in one frame, and when one begins after the other.</summary>
    [Theory]
    [InlineData(SoundPack.OnDeath, SoundPack.OnDeath, "theirs", "theirs")]
    [InlineData(SoundPack.ComeIntoPlay, SoundPack.ComeIntoPlay, "mine", "mine theirs")]
    [InlineData(SoundPack.OnAttack, SoundPack.OnHit, "mine theirs", "mine theirs")]
    [InlineData(SoundPack.OnDraw, SoundPack.OnDraw, "mine theirs", "mine theirs")]
    [InlineData(SoundPack.OnDraw, SoundPack.ComeIntoPlay, "mine theirs", "mine")]
    [InlineData(SoundPack.OnDraw, SoundPack.OnDeath, "mine theirs", "mine")]
    public void VoicesGiveWay(string first, string second, string together, string inTurn)
    {
        mine.GetOne<SoundPack>().PlaySound(first);
        theirs.GetOne<SoundPack>().PlaySound(second);
        Assert.Equal(together, heard());

        // Starts afresh, so that voices of the first half can't influence the second. The one
        // frame between the two calls is all that differs: with OnDraw followed by OnDeath, both
        // are heard together, but only "mine" in turn.
        begin();
        mine.GetOne<SoundPack>().PlaySound(first);
        game.RunFrame();
        theirs.GetOne<SoundPack>().PlaySound(second);
        Assert.Equal(inTurn, heard());
    }

    [Fact]
    public void ThePlayersCard_SilencesOthersThatComeIntoPlay()
    {
        theirs.GetOne<SoundPack>().PlaySound(SoundPack.ComeIntoPlay);
        Assert.Equal("theirs", heard());

        // The opponent's card is already sounding and is cut off. The other way round both are
        // heard, as VoicesGiveWay shows for ComeIntoPlay.
        mine.GetOne<SoundPack>().PlaySound(SoundPack.ComeIntoPlay);
        Assert.Equal("mine", heard());
    }

    /// <summary>What moves for another reason is silent.</summary>
    [Theory]
    [InlineData("Move, ComeIntoPlay", "mine")]
    [InlineData("ComeIntoPlay, Spell", "mine")]
    [InlineData("Move, MoveToStack", "mine")]
    [InlineData("Move, MoveToPlayer2ManaPile", "mine")]
    [InlineData("Move, MoveToPlayer1Hand", "")]
    public void CardsThatArePlayed_AreHeard(string situation, string expected)
    {
        // The cards reach the renderer through the requester that begin has made, so a frame
        // passes before GetCards is asked for them.
        game.RunFrame();
        // The situation is split into its parts, so "Move, MoveToStack" looks for the effect that
        // fits these two together.
        var effect = new PrefabContext(situation.Split(", ")).GetEffectInstance()!;
        effect.Initialize(Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.PlayAreas), [mine.Composition!]);
        game.RunFrames(30);
        Assert.Equal(expected, heard());
    }

    /// <summary>A blow moves with its card; who dies is heard from where that was.</summary>
    [Theory]
    [InlineData(SoundPack.OnAttack, true)]
    [InlineData(SoundPack.OnDeath, false)]
    public void VoicesComeFromTheirCards(string occasion, bool follows)
    {
        mine.GetOne<SoundPack>().PlaySound(occasion);
        game.RunFrame();
        var place = game.Find<Transform>("3DPlaymatSound_mine");
        // The card lies at (3, 2, 1). The sound takes over x and z, but has a height of its own,
        // 16.
        Assert.Equal(new Vector3(3, 16, 1), place.Position);

        places[mine] = new Vector3(-2, 4, 0);
        game.RunFrame();
        // After the move to (-2, 4, 0) the blow is heard from (-2, 16, 0), while the death stays
        // at (3, 16, 1).
        Assert.Equal(follows ? new Vector3(-2, 16, 0) : new Vector3(3, 16, 1), place.Position);

        places.Remove(mine);
        // The sound loops and has to be stopped by hand. Its object has to disappear soon
        // afterwards.
        SoundController.Current!.Stop("mine");
        game.RunFrames(2);
        Assert.False(place.Exists());
    }

    [Fact]
    public void AMatchThatIsLeft_SilencesNothingInTheNextOne()
    {
        mine.GetOne<SoundPack>().PlaySound(SoundPack.OnDraw);
        game.RunFrame();
        theirs.GetOne<SoundPack>().PlaySound(SoundPack.OnDraw);
        // This voice is created but not executed. It may not count in the next match either.
        _ = new PlayCardVOAudio("mine", CardVOAudioType.AbilityResolution);
        begin();
        Assert.Equal("", heard());

        // A card of the player's that is still speaking from OnDraw would silence this one, as
        // VoicesGiveWay shows, so anything left over from the old match would be noticed here.
        theirs.GetOne<SoundPack>().PlaySound(SoundPack.ComeIntoPlay);
        Assert.Equal("theirs", heard());
    }

    /// <summary>The same goes for a voice that was interrupted from outside.</summary>
    [Fact]
    public void AnInterruptedVoice_SilencesNothing()
    {
        var voice = new PlayCardVOAudio("mine", CardVOAudioType.AbilityResolution);
        CommandUtil.Execute(voice);
        // Interrupted before any frame has run, the voice may not hold back the opponent's card.
        voice.Interrupt();
        theirs.GetOne<SoundPack>().PlaySound(SoundPack.OnDeath);
        Assert.Equal("theirs", heard());
    }

    /// <summary>One condition that is met is enough, whatever the others say.</summary>
    [Theory]
    [InlineData("Unit", false)]
    [InlineData("Spell, Unit", false)]
    [InlineData("Spell", true)]
    public void SoundsKeepQuiet_WhereTheirCardSaysSo(string types, bool isHeard)
    {
        // Each type becomes a condition on the opponent's card, which add makes a unit. "Unit" is
        // therefore met and "Spell" isn't, and in "Spell, Unit" the second alone is enough to keep
        // the sound quiet.
        var conditions = Array.ConvertAll(types.Split(", "), type => new SourcedAttributePredicate
        {
            Source = theirs.EntityID,
            Predicate = new() { attributeMask = new() { key = VantrelAttributes.CardType.Key, values = [type] } },
        });
        // A new card takes the place of the first under the same sound name, so it still belongs
        // to the player. Its conditions concern OnHit only, and OnAttack has to be heard
        // regardless.
        mine = add("mine", -1, new() { OnHit = conditions });
        mine.GetOne<SoundPack>().PlaySound(SoundPack.OnHit);
        Assert.Equal(isHeard ? "mine" : "", heard());

        mine.GetOne<SoundPack>().PlaySound(SoundPack.OnAttack);
        Assert.Contains("mine", heard());
    }

    /// <summary>Begins a new match, after whatever the one before was doing.</summary>
    private void begin()
    {
        // The order matters: the old cards go first, the scene is opened before its controller is
        // asked for, and the player has to exist before add reads their ID.
        places.Clear();
        game.Open("Voices");
        var controller = SoundController.Current!;

        foreach (var name in (string[])["mine", "theirs"])
        {
            // Borrows the clips of a sound that exists. Without a fade, a voice that is stopped is
            // gone at once and heard needs just one frame.
            controller.Add(new SoundItem { Name = name, Category = "Card", Clips = controller.FindItem("card/draw")!.Clips, Loops = true, FadeOut = 0 });
        }

        var match = Finder.FindOrThrow<AnimationMatchData>();
        match.Begin().Player1.Player = new EntityComponent(new EntityID(Guid.NewGuid()), new MutableAttributes());
        mine = add("mine", 1, null);
        theirs = add("theirs", -1, null);
        _ = new ObjectlessRenderRequester(place, (int)MatchCardLayer.PlayAreas);
        // Made last, so that it listens to the new match.
        ear = new Ear();
    }

    /// <summary>
    /// Builds a unit that uses one sound for all five occasions, so that a test learns which card
    /// speaks. The side sets x to 3 or -3.
    /// </summary>
    private EntityComponent add(string sound, float side, SoundFXSuppressionPredicates? suppression)
    {
        var match = Finder.FindOrThrow<AnimationMatchData>();
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.CardType, CardTypes.Unit);
        attributes.SetAttribute(VantrelAttributes.SoundFXSuppression, suppression);
        attributes.SetAttribute(
            VantrelAttributes.CoreSoundFX, new SoundFXValues { ComeIntoPlay = sound, OnHit = sound, OnAttack = sound, OnDeath = sound, OnDraw = sound });
        var card = new EntityComponent(new EntityID(Guid.NewGuid()), attributes);
        // Only the card named "mine" belongs to the first player. The other gets a controller that
        // is no player of this match.
        attributes.SetAttribute(VantrelAttributes.ControllingPlayer, sound == "mine" ? match.Player1Entity!.EntityID : new EntityID(Guid.NewGuid()));
        EntityData.Compose(card, match.Entities!.Player1, match.Entities.Player2);
        EntityData.AddCard(card);
        match.Entities!.All.Add(card.EntityID, card);
        places[card] = new Vector3(3 * side, 2, 1);
        return card;
    }

    private void place(Dictionary<DataComposition, VisibilityConfiguration> shown, DisposableRenderRequester requester)
    {
        foreach (var (card, position) in places)
        {
            requester.getConfig(shown, card).Transform = GlobalTransform.IdentityTransform with { position = position };
        }
    }

    /// <summary>What sounds after the next frame.</summary>
    private string heard()
    {
        // Sounds begin with the frame. The names are sorted, so that "mine theirs" doesn't depend
        // on who began.
        game.RunFrame();
        return string.Join(' ', ear.Now.Order());
    }
}
