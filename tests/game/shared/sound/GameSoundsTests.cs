/*
 * Plays sounds in the ways open to the game, by command, from components on objects and through
 * lists and buttons, and checks what can be heard. The constructor writes a small controller
 * template with four sounds, has the controller created from it and then sets up an Ear to listen.
 * Tests compare either ear.Now, what is playing at that moment, or ear.Take(), which also tells of
 * sounds that are already over. Three of the sounds loop, so when one falls silent something has
 * stopped it.
 */
using vantrel.sound;
using vrk.core.bundles.cache;
using vrk.core.sound;
using vrk.engine.sound;
using vrk.engine.ui;

namespace vantrel.tests.sound;

/// <summary>The ways in which the game plays sounds, with two of one category and one of another.</summary>
public sealed class GameSoundsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Ear ear;

    public GameSoundsTests()
    {
        // The order matters: the tone and the template must be written before the command creates
        // the controller from them. Nothing is ever written under "nowhere", so the item "lost"
        // exists but has nothing to play.
        game.AddService<CommandExecutor>();
        game.Write("tone", "<SoundRecipe><Layers><Layer/></Layers></SoundRecipe>");
        game.Write(
            "audiocontroller",
            """
            <Template>
              <SoundController>
                <Items>
                  <SoundItem name='speech' category='Card' clips='tone' loops='true' reach='1'/>
                  <SoundItem name='answer' category='Card' references='tone' loops='true' reach='1'/>
                  <SoundItem name='wind' category='Ambience' clips='tone' loops='true'/>
                  <SoundItem name='lost' references='nowhere'/>
                </Items>
              </SoundController>
              <VantrelAudioResolver/>
            </Template>
            """);
        CommandUtil.Execute(new CreateAudioControllerCommand());
        AudioUtil.SetSource(new BundledAudioUtilSource());
        ear = new Ear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnInterruptedSound_IsOverAtOnce_AndNeverBegins()
    {
        var (running, waiting) = (new PlayAudio("speech"), new PlayAudio("wind"));
        CommandUtil.Execute(running);
        // Playing is already true for a command that hasn't been executed. It means "not over
        // yet", which is what somebody waiting for the sound needs to know.
        Assert.Equal((true, true), (running.Playing, waiting.Playing));

        running.Interrupt();
        waiting.Interrupt();
        Assert.Equal((false, false), (running.Playing, waiting.Playing));

        // Executing a command after its interruption must not revive it: "speech" is all that was
        // ever heard, never "wind".
        CommandUtil.Execute(waiting);
        game.RunFrame();
        Assert.Equal(["speech"], ear.Take());
        Assert.Empty(ear.Now);
    }

    /// <summary>A clip that a sound only refers to is loaded on behalf of whoever plays it.</summary>
    [Fact]
    public void ASound_CanSilenceItsCategory()
    {
        var voice = game.Build<PlayAudioOnEvent>("<PlayAudioOnEvent soundName='answer' categoryToStop='Card'/>");
        voice.Play("speech");
        voice.Play("wind");
        voice.PlayDefault();
        // The component's own sound silences the category Card, so "speech" is gone. "wind"
        // belongs to Ambience and plays on beside "answer".
        Assert.Equal(["wind", "answer"], ear.Now);

        voice.StopDefault();
        voice.StopAudioCategory("Ambience");
        Assert.Empty(ear.Now);
    }

    [Theory]
    [InlineData("playAtParentLocation", true)]
    [InlineData("attachToParent", false)]
    public void ASoundThatIsAttached_EndsWithItsObject(string setting, bool outlivesItsObject)
    {
        var voice = game.Build<PlayAudioOnEvent>($"<PlayAudioOnEvent soundName='speech' {setting}='true'/>");
        voice.PlayDefault();
        // The sound loops and would not end by itself within the three frames, so silence here can
        // only come from the loss of the object.
        voice.Object.Destroy();
        game.RunFrames(3);
        Assert.Equal(outlivesItsObject, ear.Now.Length > 0);
    }

    /// <summary>It closes then too, but the player hasn't closed it.</summary>
    [Fact]
    public void AnOpenList_GoesSilentlyWithItsScreen()
    {
        var list = game.Build<DropDown>(
            """
            <DropDown options='speech, wind' list='@list' item='@row'/>
            <Object id='list' anchor='fill'><PlayAudioOnCreation endSoundName='speech'/><Object><DropDownItem id='row'/></Object></Object>
            """);
        list.Open();
        game.RunFrames(2);
        // Closing the list plays its end sound, and being a loop it can still be heard afterwards.
        list.Close();
        Assert.Equal(["speech"], ear.Now);

        // The looping sound of the first closing has to be stopped, or it would still be there at
        // the end and hide whether the destroyed list made one of its own.
        SoundController.Current!.Stop("speech");
        list.Open();
        game.RunFrames(2);
        list.Object.Destroy();
        game.RunFrames(2);
        Assert.Empty(ear.Now);
    }

    /// <summary>Whoever writes a button needn't think of it. What nobody sees is silent.</summary>
    [Theory]
    [InlineData("<Button sheet='sheet'/>", "speech")]
    [InlineData("<Button sheet='sheet' interactable='false'/>")]
    [InlineData("<Button/>")]
    [InlineData("<Selectable sheet='sheet'/>")]
    [InlineData("<PlayAudioOnClick mouseDownSoundName='wind'/><Button sheet='sheet'/>", "wind")]
    public void EveryButton_AnswersByItself(string button, params string[] sounds)
    {
        game.Write("sheet", "<StyleSheet/>");
        var events = game.Build<EventSystem>("<EventSystem answersForAll='@all'/><PlayAudioOnClick id='all' mouseDownSoundName='speech'/>");
        // The event system answers with "speech" for a button that has a style sheet, can be used
        // and has no click sound of its own. With its own sound just that one is heard, not both.
        // Where a case names no sounds, the params array is empty and silence is expected.
        UiEvents.Submit.Send(game.Build<Selectable>(button).Object, new UiEvent(events));
        Assert.Equal(sounds, ear.Take());
    }

    /// <summary>Whatever is wrong, whoever waits for a sound goes on.</summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("unknown")]
    [InlineData("")]
    public void WhatCannotBePlayed_EndsAtOnce(string sound)
    {
        var command = new PlayAudio(sound);
        // No frame is run before the check, so the command must be over by the time Execute
        // returns. "lost" is a known item without a clip, "unknown" isn't listed at all.
        CommandUtil.Execute(command);
        Assert.False(command.Playing);
    }

    [Fact]
    public void WithoutAController_NothingIsHeard()
    {
        // DestroyNow takes the controller away before anything is played. The component must bear
        // that without an exception, and the command must not leave anybody waiting.
        SoundController.Current!.Object.DestroyNow();
        game.Build<PlayAudioOnEvent>("<PlayAudioOnEvent soundName='speech'/>").PlayDefault();
        var command = new PlayAudio("speech");
        CommandUtil.Execute(command);
        Assert.False(command.Playing);
    }
}
