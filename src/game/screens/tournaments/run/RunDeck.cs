using vantrel.decks.contents;
using vantrel.tournaments.data;
using vantrel.tournaments.limited;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>
/// The deck of a run. A press shows its cards, or has the player change it where they may. Hidden where they choose another one for each match.
/// </summary>
public sealed class RunDeck : Subscriber<TournamentProgressData>
{
    [Authored]
    private SubscriptionProvider deck = null!;

    [Authored]
    private Text note = null!;

    [Authored]
    private Icon icon = null!;

    private Command? running;

    private bool canChange => Model!.GetOne<TournamentLimitedFormatData>().HasEditableLimitedDeck;

    public void Event_Open()
    {
        if (running is null or { Completed: true } && Model is not null)
        {
            running = canChange
                ? new EditLimitedTournamentDeck(Model.GetOne<IDComponent<TournamentID>>().ID)
                : new ShowDeckPreview(Model.Deck!, deck.Data!.GetOne<NameLookup>().Name ?? "");
            CommandUtil.Execute(running);
        }
    }

    protected override void modelChanged()
    {
        deck.SetActive(Model!.Deck is not null && !Model.GetOne<TournamentLimitedFormatData>().HasDeckForEachMatch);
        note.Value = L.LT(canChange ? "tournaments.deck.change" : "tournaments.deck.stays");
        icon.Symbol = canChange ? "chevron-right" : "lock";

        if (Model.Deck is { } own)
        {
            deck.Data = Decks.Find().Create(own).Composition!;
        }
    }
}
