/*
 * Keeps a list of the decks not yet looked at, so a deck missing from it counts as seen. Looking
 * at decks edits the list, cloud text replaces it, and the older local preferences add to it.
 * Changes raise Version, and CloudDataIsDirty is set where the list may differ from the saved
 * text.
 */
using System.Collections;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.settings.cloudPrefs;

namespace vantrel.decks.select;

/// <summary>Remembers which decks the player has not looked at yet.</summary>
public sealed class LocalDeckListViewState : Component, ICloudPrefData, IVersionedModel
{
    private readonly List<DeckID> unseen = [];

    [Authored("onDeckEverSeenFlagChanged")]
    public SceneEvent<DeckID, bool> OnDeckEverSeenFlagChanged { get; } = new();

    public ulong Version { get; private set; } = 1;

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "LocalDeckListViewState";

    public bool HasDeckEverBeenSeen(DeckID deck) => !unseen.Contains(deck);

    /// <summary>The player has looked at a deck, perhaps not for the first time.</summary>
    public void See(DeckID deck)
    {
        // Looking again at a seen deck ends here, without an event or another save.
        if (!HasDeckEverBeenSeen(deck))
        {
            SetDeckEverSeen(deck, isSeen: true);
        }
    }

    public void SetDeckEverSeen(DeckID deck, bool isSeen)
    {
        if (isSeen)
        {
            unseen.Remove(deck);
        }
        else
        {
            addUnseen(deck);
        }

        // Listeners run before Version rises, so one that reads it here still gets the old number.
        OnDeckEverSeenFlagChanged.Invoke(deck, isSeen);
        CloudDataIsDirty = true;
        Version++;
    }

    public string SerializeCloudData() => JSON.ToJSON(unseen);

    /// <summary>A list with a deck that was never saved is of no use.</summary>
    public void DeserializeCloudData(string text)
    {
        unseen.Clear();
        unseen.AddRange(CloudDataText.Read<List<DeckID>>(text) ?? []);

        if (unseen.Contains(SerializableDeck.EMPTY_DECKID))
        {
            unseen.Clear();
            // Only this case needs saving after a load, since the emptied list no longer matches
            // the text just read.
            CloudDataIsDirty = true;
        }

        Version++;
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }

    /// <summary>Takes over what older versions of the game kept on this device.</summary>
    public IEnumerator InitializeFromLegacyData()
    {
        var (accounts, decks) = (Finder.FindOrThrow<AccountProvider>(), Finder.FindOrThrow<Decks>());

        // Both are needed below: the account's ID is part of the preference key, and the decks are
        // what the loop goes through.
        while (!accounts.Initialized || !decks.Initialized)
        {
            yield return null;
        }

        foreach (var deck in decks.All.Keys)
        {
            // A missing key reads as 0, so a deck without a record becomes unseen; only a stored 1
            // keeps it off the list.
            if (Engine.Current.Preferences.GetInt($"account{accounts.Account.AccountID}_deck{deck}_EverSeen", 0) != 1)
            {
                addUnseen(deck);
            }
        }

        CloudDataIsDirty = true;
        Version++;
    }

    private void addUnseen(DeckID deck)
    {
        // A second entry would outlast the single Remove in SetDeckEverSeen and leave the deck
        // unseen.
        if (!unseen.Contains(deck) && !deck.Equals(SerializableDeck.EMPTY_DECKID))
        {
            unseen.Add(deck);
        }
    }
}
