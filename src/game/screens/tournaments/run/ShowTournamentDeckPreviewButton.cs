using vantrel.decks.contents;
using vantrel.tournaments.data;

namespace vantrel.tournaments.run;

/// <summary>Shows the cards of a deck that the player has got by lot, and draws their eye to it before the first match.</summary>
public sealed class ShowTournamentDeckPreviewButton : Subscriber<TournamentProgressData>
{
    [Authored("onShowCTA")]
    private SceneEvent onShowCTA { get; } = new();

    [Authored("onHideCTA")]
    private SceneEvent onHideCTA { get; } = new();

    public void Event_OnClick()
    {
        if (Model?.Deck is { } deck)
        {
            CommandUtil.Execute(new ShowDeckPreview(deck, L.LT("tournament.randomdeck.title")));
        }
    }

    protected override void modelChanged() =>
        (Model is { CurrentRoundWins: 0, CurrentRoundLosses: 0 } && Model.TryGetOne<TournamentLimitedFormatData>()?.HasRandomDeck == true ? onShowCTA : onHideCTA).Invoke();
}
