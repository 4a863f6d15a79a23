/*
 * Asks on each update whether the tournament is in preview or has ended, and touches the text only
 * when the answer differs from the one shown.
 */
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>Says of a tournament that it isn't open yet, or no longer; nothing in between.</summary>
public sealed class DisplayTextByTournamentState : Subscriber<IDComponent<TournamentID>>
{
    private const string STATE_PREVIEW = "event.buyin.join.preview";
    private const string STATE_HIDDEN = "event.buyin.join.hidden";

    [Authored]
    private Text stateText = null!;

    /// <summary>
    /// Starts out empty, like the text that start hides. A running tournament also yields an empty
    /// text, so its label stays hidden without any change.
    /// </summary>
    private string shown = "";

    protected override void start()
    {
        stateText.Value = "";
        stateText.SetActive(false);
    }

    protected override void update()
    {
        // Without a model the last text stays.
        if (Model is not null && getStateText(Model.ID) is var text && text != shown)
        {
            shown = text;
            stateText.Value = text;
            stateText.SetActive(text.Length > 0);
        }
    }

    private static string getStateText(TournamentID id) =>
        VantrelTournamentTimeUtil.IsInPreview(id) ? L.LT(STATE_PREVIEW) : VantrelTournamentTimeUtil.HasEnded(id) ? L.LT(STATE_HIDDEN) : "";
}
