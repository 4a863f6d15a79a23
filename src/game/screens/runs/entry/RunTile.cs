using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.runs.entry;

/// <summary>Has a tile of the home screen tell how the player's run stands that waits behind it.</summary>
public sealed class RunTile : Component
{
    [Authored]
    private GameModes mode = GameModes.Gauntlet;

    [Authored]
    private Text note = null!;

    /// <summary>What the tile says without a run.</summary>
    [Authored]
    private string otherwise = "";

    private (ulong Run, ulong Words)? shown;

    protected override void OnFrame()
    {
        if (!Finder.TryFind(out GameModeProvider? runs) || runs.GetStateForMode(mode) is not { } run || shown == (run.Version, L.Version))
        {
            return;
        }

        shown = (run.Version, L.Version);
        note.Value = run.State switch
        {
            EventState.EventStatus.Initial => L.LT(otherwise),
            EventState.EventStatus.Drafting => L.LT("runs.tile.picking"),
            _ when run.IsOverForNothing => L.LT(otherwise),
            _ when run.IsOver => L.LT("runs.tile.chest"),
            _ => L.LT("runs.tile.goon", run.Rounds.Record),
        };
    }
}
