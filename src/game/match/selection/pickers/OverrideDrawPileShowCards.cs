using vantrel.match.board;

namespace vantrel.match.selection.pickers;

/// <summary>Hides the cards of some places as long as they would lie in the way: while the player lets go of a card somewhere to answer.</summary>
public sealed class OverrideDrawPileShowCards : Component
{
    [Authored]
    private List<CardArea> pilesToOverride = [];

    private ScreenSpaceSelectionHandler places = null!;
    private bool wasActive;

    public void SetShowCards(bool show) => pilesToOverride.ForEach(pile => pile.ShowCards = show);

    protected override void OnStarted() => places = Finder.FindOrThrow<ScreenSpaceSelectionHandler>();

    protected override void OnFrame()
    {
        if (places.IsScreenSpaceSelectionActive != wasActive)
        {
            wasActive = places.IsScreenSpaceSelectionActive;
            SetShowCards(!wasActive);
        }
    }
}
