using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;

namespace vantrel.deckEditor.sidedeck;

/// <summary>The player is ready for the next game with the deck as it is, or takes that back to change it once more.</summary>
public sealed class SidedeckReadyButton : Component
{
    [Authored]
    private SideDeckSaver saver = null!;

    [Authored]
    private Text label = null!;

    private static ISideboardChoice? choice => Selection.Get().CurrentChoice as ISideboardChoice;

    public void Press()
    {
        if (choice is { IsReady: true } ready)
        {
            ready.Unready();
        }
        else
        {
            StartTask(saver.Solicit());
        }
    }

    protected override void OnFrame() => label.Key = choice is { IsReady: true } ? "match.sidedeck.wait" : "match.sidedeck.ready";
}
