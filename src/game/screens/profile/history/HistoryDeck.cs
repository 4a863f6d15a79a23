using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.profile.history;

/// <summary>Shows one of the two decks of a match: its picture and its colours, and whether its player began.</summary>
public sealed class HistoryDeck : Subscriber<MatchHistoryData>
{
    [Authored]
    private bool isOpponentDisplay;

    [Authored]
    private Art picture = null!;

    [Authored]
    private Text colors = null!;

    [Authored]
    private SceneObject began = null!;

    protected override void modelChanged()
    {
        var match = Model!;
        picture.Of = isOpponentDisplay ? match.OpponentDeckImage : match.PlayerDeckImage;
        colors.Value = CardLook.Pips((isOpponentDisplay ? match.OpponentDeckColors : match.PlayerDeckColors).Order()).Replace('\n', ' ');
        began.SetActive(match.PlayerWentFirst == !isOpponentDisplay);
    }
}
