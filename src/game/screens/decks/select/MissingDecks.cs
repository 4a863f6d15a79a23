using System.Collections;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>
/// Where a game takes decks of all sets alone, players look in vain for those that they have built for Expedition. They read why, and get a
/// copy of the one that they want.
/// </summary>
public sealed class MissingDecks : VersionedSubscriber<DeckSelectorModel>
{
    [Authored]
    private DeckSelectView view = null!;

    /// <summary>Shows while there are any.</summary>
    [Authored]
    private SceneObject offer = null!;

    private StepTask? asking;

    protected override ulong version => base.version + format.Version;

    private DeckFormatData format => Model!.GetOne<DeckFormatData>();

    private DeckComponent[] missing => format is { GameMode: GameModes.Event, DeckFlavor: DeckFormatData.DefaultDeckFlavor }
        ? [.. Model!.Decks.Where(static deck =>
            DeckFlavors.Of(deck) is [DeckFormatData.EXPEDITION_FLAVOR] && deck.GetOne<DeckPermissionsData>().AllowClone)]
        : [];

    public void Event_Copy()
    {
        if (asking is not { IsEnded: false })
        {
            asking = StartTask(copy());
        }
    }

    protected override void dirtyUpdate() => offer.SetActive(missing.Length > 0);

    private IEnumerator copy()
    {
        if (missing is [var only])
        {
            view.CopyForOtherFormat(only);
            yield break;
        }

        var question = new DeckToCopyPrompt(missing);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result is { } deck)
        {
            view.CopyForOtherFormat(deck);
        }
    }
}
