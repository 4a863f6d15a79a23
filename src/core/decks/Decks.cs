/*
 * Keeps the player's decks by ID: the server's list fills the map, and later messages from the
 * server change it. OnStarted registers the handlers, ask requests the list and take builds the
 * decks from it. Until Initialized is true, the handlers for saves and deletions ignore what
 * arrives. A failed retrieval leads to another ask after a pause. The factory must be set before
 * the first list comes, as take uses it unchecked.
 */
using System.Collections;
using vrk.core.decks.messages;
using vrk.core.networking;
using vrk.core.serverData;

namespace vrk.core.decks;

/// <summary>Has all decks of the player as the server has them. A deck stays the same object as long as the session lasts.</summary>
[LoadedAtSignIn]
public sealed class Decks() : ServerData<OnlineDecksFound>(hearsOfChanges: true)
{
    private readonly OrderedDictionary<DeckID, DeckComponent> all = [];
    private IDeckFactory factory = null!;
    /// <summary>
    /// Kept from one failure to the next, so that the delays can grow; only forget starts them
    /// afresh.
    /// </summary>
    private ExponentialBackoff pauses = upToAMinute();

    public IReadOnlyDictionary<DeckID, DeckComponent> All => all;

    public static Decks Find() => Finder.FindOrThrow<Decks>();

    /// <summary>Called once, before the player signs in.</summary>
    public void SetFactory(IDeckFactory newFactory) => factory = newFactory;

    /// <summary>Makes a deck that doesn't belong to the player's.</summary>
    public DeckComponent Create(SerializableDeck deck) => factory.Create(deck);

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<DeckSaved>(save);
        session.AddListener<DeckPropertiesSaved>(saveProperties);
        session.AddListener<DeckDeleted>(delete);
        session.AddListener<DecksDeleted>(delete);
        session.AddListener<DeckRetrievalFailed>(askAgain);
    }

    protected override void ask() => session.WriteSimpleMessage("GetDeckList");

    protected override void take(OnlineDecksFound answer)
    {
        // A further list would replace deck objects that others may hold, so it is ignored.
        if (Initialized)
        {
            return;
        }

        all.Clear();

        foreach (var deck in answer.Decks)
        {
            all[deck.DeckID] = factory.Create(deck);
        }
    }

    protected override void forget()
    {
        // Ends a retry that is still pausing, which would otherwise ask for the list after the
        // decks are forgotten.
        StopTasks();
        pauses = upToAMinute();
        all.Clear();
    }

    private static ExponentialBackoff upToAMinute() => new(slotTime: 1, exponentCeiling: 6);

    private void save(DeckSaved message)
    {
        if (!Initialized)
        {
            return;
        }

        // A known deck is updated in place, so references to it stay valid; only an unknown ID
        // makes a new object.
        if (all.TryGetValue(message.DeckID, out var known))
        {
            known.UpdateWith(message.Deck);
        }
        else
        {
            var deck = all[message.DeckID] = factory.Create(message.Deck);
            // The deck is already in the map when the factory receives it.
            factory.Receive(deck);
        }

        markDirty();
    }

    private void saveProperties(DeckPropertiesSaved message)
    {
        if (Initialized)
        {
            all.GetValueOrDefault(message.DeckID)?.UpdateAttributes(message.Attributes);
            // A deck's own Version leaves out its attributes, so the change is signalled here.
            markDirty();
        }
    }

    private void delete(DeckDeleted message) => delete(message.DeckID);

    private void delete(DecksDeleted message) => delete(message.DeckIDs);

    private void delete(params ReadOnlySpan<DeckID> decks)
    {
        if (!Initialized)
        {
            return;
        }

        foreach (var deck in decks)
        {
            // An ID that is not in the map is passed over.
            all.Remove(deck);
        }

        markDirty();
    }

    /// <summary>The sign-in waits for the decks, however often they have to be asked for.</summary>
    private void askAgain(DeckRetrievalFailed message)
    {
        Log.Warning($"The server has no deck list: {DeckErrorCodes.DECK_RETRIEVAL_FAILED}");
        StartTask(askLater());
    }

    private IEnumerator askLater()
    {
        yield return Pause.UnscaledSeconds(pauses.GetDelay());
        ask();
    }
}
