using System.Collections;
using vantrel.analytics;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.runs;
using vrk.core.data;
using vrk.core.input.modules;

namespace vantrel.tutorial;

/// <summary>Helps with the choice of a deck for the first gauntlet.</summary>
public sealed class GauntletDeckSelectOnboardingTrigger : OnboardingTrigger
{
    /// <summary>As long as it is to be said, the player chooses the deck with nobody's help.</summary>
    public const string Deck = "GauntletDeck";
    private const string play = "GauntletDeck_ClickPlay";

    private SubscriptionProvider subscriptionProvider = null!;

    protected override void OnStarted()
    {
        subscriptionProvider = this.GetComponentOrThrow<SubscriptionProvider>();
        StartTask(guide());
    }

    private IEnumerator guide()
    {
        var mode = ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName)?.GameMode
            ?? ContextObjectUtil.GetContextObjectByComponent<GameMode>(GoToEvents.ContextName)?.Mode
            ?? GameModes.None;
        yield return null;
        var selection = subscriptionProvider.Data?.TryGetOne<SelectedData>();

        if (mode != GameModes.Gauntlet || selection is null or { Selected: not null })
        {
            yield break;
        }

        yield return showTutorial(Deck, () => selection.Selected is not null);
        OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.SelectGauntletDeck);

        // It asks for a press that has to arrive where it is meant, so nothing is held off meanwhile.
        var isAtRest = false;
        yield return showTutorial(play, isPressed);

        bool isPressed()
        {
            var devices = InputDetector.Current;
            var isUsed = devices.Exists() && devices.GetAnyUse();
            isAtRest |= !isUsed;
            return isUsed && isAtRest;
        }
    }
}
