/*
 * Holds the parts that tell of a night's data: NightText writes one text chosen by its What,
 * NightSpeaker shows a picture and plays a voice, and PreviewChapterBattleDeckOnSelect opens the
 * lent deck. The first two act whenever their model changes, the last only when its event is
 * called. InDays is also used by NightItem, so that waits are worded alike.
 */
using System.Globalization;
using vantrel.prompts;
using vantrel.sound;
using vrk.core.sound;
using vrk.core.util;
using vrk.engine.drawing;

namespace vantrel.campaigns.nights;

/// <summary>Writes something that there is to say about a night into the text beside it.</summary>
public sealed class NightText : Subscriber<ChapterBattleNodeData>
{
    [Authored]
    private What what;

    public enum What
    {
        IntroWords,
        Rules,
        OutroTitle,
        OutroWords,

        /// <summary>Which one comes next, and when.</summary>
        Next,
    }

    /// <summary>
    /// Cuts off fractions and never goes below one day: 2.9 gives 2, and 0.4 gives 1. Callers that
    /// want begun days counted must round up first.
    /// </summary>
    public static string InDays(double wait)
    {
        var days = Math.Max(1, (int)wait);
        return L.LT(days == 1 ? "chapterbattles.singledaycount.label" : "chapterbattles.daycount.label", days.ToString(CultureInfo.CurrentCulture));
    }

    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = what switch
    {
        What.IntroWords => Model!.IntroVOText,
        What.Rules => Model!.IntroRules,
        What.OutroTitle => Model!.OutroTitle,
        What.OutroWords => Model!.OutroVOText,
        _ => next(),
    };

    private string next()
    {
        var wait = Model!.NextNodeTime - SessionProvider.Find().ServerTimeNow;
        // The order matters: a night outside the current chapter says nothing, and the last one
        // points to the next chapter before any wait is looked at. Numerals count from one, so a
        // NextNodeIndex of 3 is shown as IV.
        return !Model.NodeInCurrentChapter ? ""
            : Model.IsLastNodeForChapter ? L.LT("chapterbattles.nextchapterstart.label")
            : Model.AllNodesAvailableNow || wait <= TimeSpan.Zero ? L.LT("chapterbattles.nodeavailablenow.label")
            : L.LT("chapterbattles.nextnodestart.label", StringUtil.IntToRomanNumeralString(Model.NextNodeIndex + 1)) + $" {InDays(wait.TotalDays)}";
    }
}

/// <summary>Shows who speaks of a night, and has the player hear it. Nobody is seen where nobody speaks.</summary>
public sealed class NightSpeaker : Subscriber<ChapterBattleNodeData>
{
    [Authored]
    private SceneObject frame = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private bool isOutro;

    /// <summary>
    /// The last voice started here, kept so that it isn't started twice and can be stopped.
    /// </summary>
    private PlayAudio? voice;

    public void Event_PlayAudio()
    {
        // While the voice still plays, another call does nothing, so repeated model changes don't
        // make it overlap itself. A null or empty sound is skipped.
        if (voice is not { Playing: true } && (isOutro ? Model!.OutroVOItem : Model!.IntroVOItem) is { Length: > 0 } sound)
        {
            CommandUtil.Execute(voice = new PlayAudio(sound));
        }
    }

    protected override void modelChanged()
    {
        picture.Of = (isOutro ? Model!.OutroSpeakerImage : Model!.IntroSpeakerImage) ?? "";
        frame.SetActive(picture.Of.Length > 0);
        Event_PlayAudio();
    }

    /// <summary>
    /// The voice runs as a command of its own, so it is interrupted here when the speaker goes.
    /// </summary>
    protected override void onDestroy()
    {
        if (voice is { Playing: true })
        {
            voice.Interrupt();
        }
    }
}

/// <summary>Has the player look through the deck that is lent for a night.</summary>
public sealed class PreviewChapterBattleDeckOnSelect : Subscriber<ChapterBattleNodeData>
{
    public void Event_PreviewDeck()
    {
        if (Model!.DeckID is { } id)
        {
            CommandUtil.Execute(new ShowLentDeck(id, Model.IntroTitle, VantrelModalScope.Application));
        }
        else
        {
            Log.Error($"No deck ID set for chapter {Model.ChapterID} for node {Model.NodeID} is null, unable to preview!");
        }
    }
}
