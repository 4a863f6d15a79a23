using System.Collections;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.notices;
using vantrel.preferences;
using vrk.core.decks;
using vrk.core.decks.messages;

namespace vantrel.deckEditor.save;

/// <summary>Has the server keep the deck that the player builds. If it doesn't, the player is told, and the deck stays as it is.</summary>
public sealed class SaveDeck(IDeckEditorModel model) : Command
{
    /// <summary>How long players wait for the server, in seconds.</summary>
    private const float patience = 10;

    private readonly OpenDeck open = model.Composition.GetOne<OpenDeck>();

    /// <summary>What players read if the deck isn't kept. The server may know more.</summary>
    private string refusal = "decks.saveFailed";

    public bool Success { get; private set; }

    /// <summary>What the server finds wrong with the deck, which it has kept.</summary>
    public DeckValidationResult[] Validation { get; private set; } = [];

    protected override IEnumerator execute()
    {
        open.IsSaving = true;

        try
        {
            model.ClearMarketIfInvalid();

            if (model.IsPlayersOwn)
            {
                yield return new CheckDefaultDeckName(model);
                yield return new EnsureUniqueDeckName(model);
            }

            yield return save();
        }
        finally
        {
            open.IsSaving = false;
        }

        if (Success)
        {
            open.UnsavedChanges = false;
        }
        else
        {
            Toaster.Refuse(refusal);
        }
    }

    private IEnumerator save()
    {
        var deck = model.AsSerializableDeck();

        // An answer that came too late is one all the same: the deck isn't new any more.
        yield return waitFor(open.UnansweredSave);

        if (open.UnansweredSave is { } earlier)
        {
            if (!earlier.Completed)
            {
                yield break;
            }

            deck.DeckID = earlier.SavedDeck?.DeckID ?? deck.DeckID;
        }

        // What was deleted elsewhere meanwhile comes back as a new one.
        if (model.IsPlayersOwn && !Decks.Find().All.ContainsKey(deck.DeckID))
        {
            deck.DeckID = SerializableDeck.EMPTY_DECKID;
        }

        if (model.Save(deck) is not { } request)
        {
            Success = true;
            yield break;
        }

        var wasForExpedition = Decks.Find().All.TryGetValue(deck.DeckID, out var before) && isForExpedition(before);
        var isPlayedNext = PregameDeckFormatUtil.FindDeckFromPrefs()?.DeckID == deck.DeckID;
        open.UnansweredSave = request;
        CommandUtil.Execute(request);
        yield return waitFor(request);

        if (!request.Completed)
        {
            yield break;
        }

        open.UnansweredSave = null;

        if (request.Status is { Code: DeckErrorCodes.DECK_SAVE_FAILED, Exception.Message: { } reason })
        {
            refusal = reason;
        }

        if (!model.IsPlayersOwn)
        {
            (Success, Validation) = (request is { Success: true, SavedDeck: not null }, request.Validation);
        }
        else if (request.SavedDeck is { DeckID: var id } && Decks.Find().All.TryGetValue(id, out var saved))
        {
            (Success, Validation) = (true, request.Validation);
            Finder.FindOrThrow<LocalDeckListViewState>().SetDeckEverSeen(id, isSeen: true);
            Finder.FindOrThrow<DeckLastEditedTimes>().SetTimeForDeck(id);
            model.Load(saved);

            if (wasForExpedition && !isForExpedition(saved))
            {
                // Players keep their ladder, unless another deck would be played there in place of the one that they have chosen.
                if (isPlayedNext)
                {
                    Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().Prefer(saved);
                    Prefs.Instance.PreferredDeckFlavor.Set(DeckFlavors.FindNearest(saved, PregameDeckFormatUtil.GetDeckFormatNameFromPrefs()));
                }

                Toaster.Tell(L.LT("decks.leftExpedition", saved.GetOne<NameLookup>().Name ?? "", L.LT("decks.flavor.all")));
            }
        }
    }

    private static bool isForExpedition(DeckComponent deck) => DeckFlavors.Of(deck).Contains(DeckFormatData.EXPEDITION_FLAVOR);

    private static IFailable waitFor(DeckSaveRequest? request) => new While(() => request is { Completed: false }).InterruptAfter(patience);
}
