/*
 * Checks that giving a BasicAudioPlayer new data ends the voice it was playing before.
 */
using vantrel.match.sound;
using vrk.engine.sound;

namespace vantrel.match.tests.sound;

public sealed class BasicAudioPlayerTests
{
    [Fact]
    public void NextVoice_EndsTheOneBefore_AndSoDoesSilence()
    {
        using var game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        game.Write("tone", "<SoundRecipe><Layers><Layer/></Layers></SoundRecipe>");
        game.Build<SoundController>(
            """
            <SoundController><Items>
              <SoundItem name='first' clips='tone' loops='true'/><SoundItem name='second' clips='tone' loops='true'/>
            </Items></SoundController>
            """);
        var speaker = game.Build<SubscriptionProvider>("<SubscriptionProvider/><BasicAudioPlayer/>");
        var ear = new Ear();

        // Both items loop, so a voice that has gone was ended by the next data and not by its own
        // length. The names of all that sounds are joined, so an old voice beside the new one
        // would fail.
        foreach (var voice in (string[])["first", "second", ""])
        {
            speaker.Data = new DataComposition(new BasicAudioComponent(voice));
            game.RunFrames(5);
            Assert.Equal(voice, string.Join(' ', ear.Now));
        }
    }
}
