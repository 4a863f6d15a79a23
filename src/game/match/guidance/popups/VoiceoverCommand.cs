/*
 * Has one of the players of a guided match say a line that is looked up by key in a VOLookup
 * asset. The command loads the table, waits until nobody else speaks, and hands the line to say,
 * which runs as a task of the PlayerSpeechCoordinator. Only a blocking line holds the command
 * until it has been said.
 */
using System.Collections;
using vantrel.localization;
using vantrel.match.emotes;
using vantrel.match.guidance.actions;
using vantrel.sound;
using vrk.core.loader;

namespace vantrel.match.guidance.popups;

/// <inheritdoc cref="Voiceover"/>
public sealed class VoiceoverCommand(Voiceover action) : Command
{
    private const string table = "VOLookup/VOLookup";

    protected override IEnumerator execute()
    {
        var loading = Loader.LoadAsync<VOLookup>(table, context: this);
        yield return loading;

        // A table that failed to load and a key without an entry end alike: a warning, and the
        // match goes on.
        if (!(loading.FinishedResult() is var lines && lines.Exists()) || Array.Find(lines.Entries, entry => entry.Key == action.VoFile) is not { } line)
        {
            Log.Warning($"No VO entry for {action.VoFile}");
            yield break;
        }

        var speech = Finder.FindOrThrow<PlayerSpeechCoordinator>();

        // Waits even if the line itself isn't blocking, so that it doesn't start over another one.
        while (speech.SpeechActive)
        {
            yield return null;
        }

        var words = L.LT(line.Key);
        var voice = line.Clip.Length == 0 ? null : new PlayAudio(line.Clip);
        var saying = speech.StartTask(say(speech, line, words, voice));

        if (line.Blocking)
        {
            yield return saying;
        }
    }

    private static IEnumerator say(PlayerSpeechCoordinator speech, VOLookup.Entry line, string words, PlayAudio? voice)
    {
        // Counts only for a line without a clip: a DurationFallback of 2.5 ends it 2.5 seconds
        // from now, 0 leaves it to ReadingTime. With a clip, the loop below waits for the sound to
        // complete instead.
        var end = Time.Now + (line.DurationFallback > 0 ? line.DurationFallback : ReadingTime.Of(words));

        if (voice is not null)
        {
            CommandUtil.Execute(voice);
        }

        if (words.Length > 0)
        {
            speech.StartSpeech(line.Player, words);
        }

        while (voice is { Completed: false } || (voice is null && Time.Now < end))
        {
            yield return null;
        }

        speech.CloseSpeech(line.Player, words);
    }
}
