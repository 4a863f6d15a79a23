/*
 * Switches the parts of a night's item by its NodePlayStatus each time the model changes. A night
 * is either open, complete or waiting, and the lamp's symbol follows the same status.
 * Event_SelectNode opens the intro prompt with a clone of the night's data.
 */
using vantrel.prompts;
using vrk.core.input.contexts;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vantrel.campaigns.nights.ChapterBattleNodeData;

namespace vantrel.campaigns.nights;

/// <summary>A night among others of its chapter: its lamp, and the way into it or what it waits for.</summary>
public sealed class NightItem : Subscriber<ChapterBattleNodeData>
{
    [Authored]
    private SceneObject play = null!;

    [Authored]
    private SceneObject again = null!;

    /// <summary>Shown while it can't be played.</summary>
    [Authored]
    private SceneObject waits = null!;

    [Authored]
    private Text reason = null!;

    [Authored]
    private Icon lamp = null!;

    public void Event_SelectNode() => CommandUtil.Execute(new DisplayChapterBattleIntroPrompt(Data!.Clone(), VantrelModalScope.Session));

    protected override void modelChanged()
    {
        var status = Model!.NodePlayStatus;
        play.SetActive(status is PlayStatus.Current or PlayStatus.Available);

        if (play.ActiveSelf)
        {
            // Only an open night claims the place where input begins; complete and waiting ones
            // leave it alone.
            Object.GetComponentInParents<CreateInputContext>()!.BeginAt(play.GetComponentInChildren<Button>()!);
        }

        again.SetActive(status == PlayStatus.Complete);
        waits.SetActive(status is PlayStatus.Unreleased or PlayStatus.Unavailable);
        // Begun days count as whole ones: 30 hours are 1.25 days and become 2. If the release time
        // has passed, the result is 0 or less, which InDays raises to 1.
        reason.Value = status != PlayStatus.Unreleased ? L.LT("night.locked")
            : NightText.InDays(Math.Ceiling((Model.NodeReleaseTime - SessionProvider.Find().ServerTimeNow).TotalDays))
                + (Model.WaitsForWin ? $"\n{L.LT("night.locked")}" : "");
        lamp.Symbol = status switch
        {
            PlayStatus.Complete => "lamp-lit",
            PlayStatus.Current or PlayStatus.Available => "lamp-next",
            _ => "lamp-out",
        };
    }
}
