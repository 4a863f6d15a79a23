using vantrel.cards;
using vantrel.data;
using vantrel.deckEditor;
using vantrel.decks.contents;
using vantrel.decks.edit;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.runs.draft;
using vantrel.runs.gauntlet;
using vantrel.runs.picks;

namespace vantrel.runs.line;

/// <summary>Shows the deck of a run. Where it is the player's own, a press leads to the editor and back; elsewhere it shows the cards.</summary>
public sealed class EventDeck : VersionedSubscriber<EventAvatarData>
{
    [Authored]
    private SubscriptionProvider deck = null!;

    [Authored]
    private SceneObject shown = null!;

    private GameModes mode => Model!.GetOne<GameModeData>().Mode;

    public void Open()
    {
        if (Model?.PlayerDeck is not { } played)
        {
            return;
        }

        CommandUtil.Execute(GameModeProvider.Find().GetStateForMode(mode) switch
        {
            GauntletEventState run => new EditDeck(
                new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, played), () => wayFrom(run)),
            DraftEventState draft => new EditDraftDeck(draft),
            _ => new ShowDeckPreview(played),
        });
    }

    protected override void dirtyUpdate()
    {
        // That of a run that has ended stays until the player is led on.
        if (Model!.PlayerDeck?.Composition is { } played)
        {
            shown.SetActive(true);
            deck.Data = played;
        }
    }

    /// <summary>A run that was over and had brought nothing has ended when the player went to their deck. They can begin another at home.</summary>
    private static Command wayFrom(EventState run) =>
        run.State == EventState.EventStatus.Initial ? new GoToLanding() : new GoToEvents(run.Mode, wonMatch: false);
}
