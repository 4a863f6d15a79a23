/*
 * Whenever the bound mode data changes, hands the screen one of three stills chosen by mode;
 * without a model, or in a mode other than these three, the screen keeps the place it had.
 */
using vantrel.cards;
using vantrel.data;
using vantrel.navigation;
using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Puts the place of a run's mode behind its screen.</summary>
public sealed class RunPlace : Subscriber<GameModeData>
{
    [Authored]
    private ScreenPlace screen = null!;

    [Authored]
    private Still forge = null!;

    [Authored]
    private Still crucible = null!;

    [Authored]
    private Still draft = null!;

    protected override void modelChanged()
    {
        if (Model?.Mode is GameModes.Forge or GameModes.Crucible or GameModes.Draft)
        {
            screen.Place = Model.Mode switch { GameModes.Forge => forge, GameModes.Crucible => crucible, _ => draft };
        }
    }
}
