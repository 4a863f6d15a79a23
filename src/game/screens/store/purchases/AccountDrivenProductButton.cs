/*
 * Shows a button while the store has an offer for this player, and sells that offer in a prompt.
 * OnFrame keeps button and label in step with the offers and the language, and a press looks the
 * offer up again before the prompt opens.
 */
using System.Collections;
using vantrel.decks.select;
using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.core.decks;
using vrk.engine.drawing;

namespace vantrel.store.purchases;

/// <summary>Leads to what the store offers this player in particular. Without that nothing of it is seen.</summary>
public sealed class AccountDrivenProductButton : Component
{
    [Authored]
    private SceneObject button = null!;

    [Authored]
    private Text label = null!;

    /// <summary>Shows the deck that the player has bought.</summary>
    [Authored]
    private DeckSelectView decks = null!;

    private AccountDrivenProducts offers = null!;
    private ulong shown;

    public void Event_Show()
    {
        if (offers.FindOffer() is { } offer)
        {
            StartTask(sell(offer));
        }
    }

    protected override void OnStarted() => Finder.FindOrThrow(out offers);

    private IEnumerator sell(ProductData offer)
    {
        // Copied before the prompt, because the new deck is recognised only by its ID being absent
        // from this set.
        HashSet<DeckID> before = [.. Decks.Find().All.Keys];
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new AccountDrivenProductPrompt(offer.Composition!));
        decks.ShowNew(Decks.Find().All.Keys.FirstOrDefault(deck => !before.Contains(deck)));
    }

    protected override void OnFrame()
    {
        // One number stands for both versions: after 3 + 2 = 5 is shown, a new language version
        // gives 3 + 3 = 6 and a redraw.
        if (offers.Initialized && offers.Version + L.Version is var now && now != shown)
        {
            shown = now;
            var offer = offers.FindOffer();
            button.SetActive(offer is not null);
            label.Value = L.LT("store.nearlyYours", offer?.Name?.DisplayText);
        }
    }
}
