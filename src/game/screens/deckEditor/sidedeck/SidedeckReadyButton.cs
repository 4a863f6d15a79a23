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

    /// <summary>That of the deck with which the player is ready.</summary>
    private ulong readyVersion;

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

    /// <summary>The next game is played with the deck that the player was ready with. Whoever goes on changing it isn't.</summary>
    protected override void OnFrame()
    {
        var cards = Finder.FindOrThrow<DeckEditScene>().Model;
        var version = cards.Deck.CountsVersion + cards.Market.CountsVersion;

        if (choice is not { IsReady: true } ready)
        {
            readyVersion = version;
        }
        else if (version != readyVersion)
        {
            ready.Unready();
        }

        label.Key = choice is { IsReady: true } ? "match.sidedeck.wait" : "match.sidedeck.ready";
    }
}
