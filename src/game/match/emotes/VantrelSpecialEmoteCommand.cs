/*
 * Plays one scripted line of a match as a bubble, a voice or both. The command waits for a totem
 * if the line asks for it, works out speaker and words, loads a picture if one is needed, and
 * waits until all bubbles are closed. The speaking itself runs as a task of the coordinator, which
 * holds the skip flag that ends it early. Only a blocking line keeps the command waiting for that
 * task.
 */
using System.Collections;
using vantrel.localization;
using vantrel.match.state;
using vantrel.match.totems;
using vantrel.sound;
using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Somebody says what the server has written for them, once nobody else speaks. A press goes on with the match.</summary>
public sealed class VantrelSpecialEmoteCommand(VantrelSpecialEmote emote) : Command
{
    private const string waitsForTotem = "WaitForDidaruTotemReady";
    private const string speakingTotem = "Didaru";

    /// <summary>How long a totem may keep the match waiting, in seconds.</summary>
    private const double patience = 10;

    private readonly VantrelSpecialEmote.Line line = emote.Value;

    protected override IEnumerator execute()
    {
        yield return waitForTotem();
        var speech = Finder.FindOrThrow<PlayerSpeechCoordinator>();
        var (source, words) = (findSource(), line.Message?.DisplayText ?? "");

        // What is being said already isn't said twice.
        if (words.Length > 0 && speech.CurrentSpeech(source) == words)
        {
            yield break;
        }

        var picture = Task.FromResult<Picture?>(null);

        // The stack speaks for those who are in the story only.
        if (!string.IsNullOrEmpty(line.Image) && line.SourceObject is { } speaker && speaker == AnimationMatchData.Find().Entities?.Stack?.EntityID)
        {
            picture = Loader.LoadSpriteAsync(line.Path.Replace("{0}", line.Image), line.Sprite, context: this);
            yield return picture;
        }

        while (speech.SpeechActive)
        {
            yield return null;
        }

        // If loading fails the sprite is null, and the bubble falls back to the picture's name.
        var saying = speech.StartTask(say(speech, source, words, picture.IsCompletedSuccessfully ? picture.FinishedResult() : null));

        if (line.Blocking)
        {
            yield return saying;
        }
    }

    private IEnumerator waitForTotem()
    {
        if (!line.Tags.Contains(waitsForTotem) || !Finder.TryFind(out SpecialTotemReady? totem))
        {
            yield break;
        }

        if (totem.TotemTag != speakingTotem)
        {
            Log.Error($"Unexpected totem {totem.TotemTag}");
            yield break;
        }

        // Ends as well when the totem is destroyed, so a line is delayed but not lost.
        for (var end = Time.Unscaled + patience; totem.Exists() && !totem.Ready && Time.Unscaled < end;)
        {
            yield return null;
        }
    }

    private SpeechSource findSource()
    {
        var match = AnimationMatchData.Find();
        // A missing player entity gives null, which equals no speaker, so the line falls through
        // to the third party.
        return line.SourceObject is not { } speaker ? SpeechSource.ThirdParty
            : speaker == match.Player1Entity?.EntityID ? SpeechSource.Player1
            : speaker == match.Player2Entity?.EntityID ? SpeechSource.Player2
            : SpeechSource.ThirdParty;
    }

    private IEnumerator say(PlayerSpeechCoordinator speech, SpeechSource source, string words, Picture? sprite)
    {
        // Clears the last line's skip, which would otherwise end the loop below at once.
        speech.BeginLine(line.Blocking);
        var voice = string.IsNullOrEmpty(line.VoiceOverAudioItem) ? null : new PlayAudio(line.VoiceOverAudioItem);

        if (voice is not null)
        {
            CommandUtil.Execute(voice);
        }

        if (words.Length > 0)
        {
            speech.StartSpeech(source, words, sprite: sprite, picture: line.Image);
        }

        // A Duration of 2.5 shows words for 2.5 seconds, and 0 leaves it to their reading time.
        // Without words the time is up at once, whatever the Duration, and only the voice holds
        // the line.
        var end = Time.Unscaled + (words.Length == 0 ? 0 : line.Duration > 0 ? line.Duration : ReadingTime.Of(words));

        // Unless skipped, the longer of the two decides: 3 seconds of text with a 5 second voice
        // stay for 5.
        while (!speech.IsSkipped && (Time.Unscaled < end || voice is { Completed: false }))
        {
            yield return null;
        }

        // After a skip the voice may still be playing.
        voice?.Interrupt();
        speech.EndLine();
        speech.CloseSpeech(source, words);
    }
}
