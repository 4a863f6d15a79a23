using System.Collections;
using vantrel.content;
using vantrel.decks.formats;
using vantrel.preferences;
using vrk.core.decks;
using vrk.core.settings.cloudPrefs;

namespace vantrel.decks.model;

/// <summary>The deck that the player last chose for each way to play.</summary>
public sealed class CloudPrefsPreferredDecksByFlavor : Component, ICloudPrefData
{
    /// <summary>There was only this flavour when the client remembered a single deck.</summary>
    private const string oldestFlavor = DeckFormatData.DefaultDeckFlavor;

    private Dictionary<string, DeckID> preferredDecksByFlavor = [];

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "PreferredDecksByFlavor";

    /// <returns>Null if there is none. The deck may be gone.</returns>
    public DeckID? GetDeckByFlavor(string flavor) => preferredDecksByFlavor.GetValueOrDefault(flavor);

    public void SetPreferredDeck(string flavor, DeckID deckId)
    {
        preferredDecksByFlavor[flavor] = deckId;
        CloudDataIsDirty = true;
    }

    /// <summary>The player goes on with a deck wherever it is for. One that a game offers is for nothing else, so that they keep their own.</summary>
    public void Prefer(DeckComponent deck)
    {
        foreach (var flavor in DeckFlavors.Of(deck))
        {
            SetPreferredDeck(flavor, deck.DeckID);
        }
    }

    public void ClearPreferredDeck(string flavor)
    {
        preferredDecksByFlavor.Remove(flavor);
        CloudDataIsDirty = true;
    }

    public string SerializeCloudData() => JSON.ToJSON(preferredDecksByFlavor);

    public void DeserializeCloudData(string text)
    {
        preferredDecksByFlavor = [];
        preferredDecksByFlavor = CloudDataText.Read<Dictionary<string, DeckID>>(text) ?? [];
    }

    public void InitializeCloudDataFromLegacyData() => StartTask(takeOverPreferredDeck());

    private IEnumerator takeOverPreferredDeck()
    {
        if (!Guid.TryParse(Prefs.Instance.PreferredDeck, out var id))
        {
            yield break;
        }

        var deckId = new DeckID(id);

        if (!Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            SetPreferredDeck(oldestFlavor, deckId);
            yield break;
        }

        var decks = Finder.FindOrThrow<Decks>();

        while (!decks.Initialized)
        {
            yield return null;
        }

        if (decks.All.TryGetValue(deckId, out var deck))
        {
            Prefer(deck);
        }
    }
}
