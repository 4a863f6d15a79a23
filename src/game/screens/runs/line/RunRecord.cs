/*
 * Writes the run's record as its own text, and in a second one the lives left or how the run
 * ended.
 */
using vantrel.data;
using vantrel.ui.values;
using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Says how a run stands, and how many losses it can take.</summary>
public sealed class RunRecord : TextRenderer<RoundListData>
{
    [Authored]
    private Text lives = null!;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var run = GameModeProvider.Find().GetStateForMode(Model!.GetOne<GameModeData>().Mode);
        var left = (run?.TotalLives ?? 0) - Model.GetCurrentNumLostRounds();
        setText(Model.Record);
        // A missing run counts as over, so its 0 lives never show. With 3 lives, 2 losses leave 1:
        // the last life.
        lives.Value = run is null or { IsOver: true }
            ? L.LT(Model.LastBeaten is null ? "runs.isover" : "runs.beaten")
            : left == 1 ? L.LT("runs.lastlife") : L.LT("runs.lives", left);
    }
}
