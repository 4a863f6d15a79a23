using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.match.emotes;
using vrk.core.archetypes;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.looks.customizer;

/// <content>Players say six things in matches. For each they choose a type first, then the words.</content>
public partial class PlaymatCustomizerController
{
    public const int EmoteSelectorCount = 6;

    private readonly EmoteSlot[] emotes = [.. Enumerable.Range(0, EmoteSelectorCount).Select(static slot => new EmoteSlot(slot))];

    [Authored]
    private SubscriptionProvider[] emoteTypeSelectorProviders = [];

    [Authored]
    private EmoteTypeSelectionDropdown[] emoteTypeSelectionDropdowns = [];

    [Authored]
    private SubscriptionProvider[] emoteSelectorProviders = [];

    private EmotesDataProvider emotesDataProvider = null!;

    /// <summary>Nothing of another kind is selected beside the emotes, which have their own lists. The heading names them.</summary>
    private static DataComposition emotesModel() =>
        new(new SelectedData(new DataComposition(new BasicName(L.LT("looks.emotes")))));

    private void makeEmotes()
    {
        Finder.FindOrThrow(out emotesDataProvider);

        foreach (var emote in emotes)
        {
            give(emoteTypeSelectorProviders, emote.Index, "type selector", new DataComposition(emote.Types, emote.Type));
            give(emoteSelectorProviders, emote.Index, "selector", new DataComposition(emote.Offered, emote.Selected));
        }

        static void give(SubscriptionProvider[] providers, int index, string what, DataComposition data)
        {
            if (index < providers.Length && providers[index].Exists())
            {
                providers[index].Data = data;
            }
            else
            {
                Log.Error($"Invalid serialization in emote {what} provider list.");
            }
        }
    }

    private void resetEmotes()
    {
        var saved = savedEmotes();

        // An empty type stands for what the account says from there.
        string[] types = IsForDeck ? [.. emotesDataProvider.EmoteTypes.Prepend("")] : [.. emotesDataProvider.EmoteTypes];

        foreach (var emote in emotes)
        {
            var now = saved[emote.Index];
            emote.Types.SetData(types);
            emote.Type.Selected = now?.GetAttribute(VantrelAttributes.EmoteType).Value ?? "";
            emote.Offered.SetData(emotesDataProvider.GetOwnedEmotesForType(emote.Type.Selected!));
            emote.Selected.Selected = now;
        }
    }

    private ArchetypeComponent?[] savedEmotes()
    {
        var saved = new ArchetypeComponent?[EmoteSelectorCount];

        if (deckEditScene.Exists())
        {
            var archetypes = Archetypes.Find();

            for (var i = 0; i < saved.Length; i++)
            {
                if (deckEditScene.Model.GetCosmeticsArchetypeList(DeckConstants.GetEmotePileName(i)) is [var id, ..] && !archetypes.TryGetArchetype(id, out saved[i]))
                {
                    Log.Error($"Editing deck with invalid selected emote {id} in slot {i}.");
                }
            }

            return saved;
        }

        foreach (var (key, phrase) in account.GetAttribute(VantrelAttributes.EmotesOwned).Value ?? [])
        {
            if (EmotesDataProvider.GetEmoteSlotIndexFromKey(key) is >= 0 and < EmoteSelectorCount and var slot)
            {
                saved[slot] = emotesDataProvider.GetEmoteForLocKey(phrase);
            }
            else
            {
                Log.Warning($"Failed to get a valid emote slot index from key {key}; skipping.");
            }
        }

        return saved;
    }

    private void listenForEmotes()
    {
        foreach (var (dropdown, emote) in emoteTypeSelectionDropdowns.Zip(emotes))
        {
            emote.TypeChanged = type => changeType(emote, type);
            dropdown.EmoteTypeSelectionChanged += emote.TypeChanged;
        }
    }

    private void forgetEmotes()
    {
        foreach (var (dropdown, emote) in emoteTypeSelectionDropdowns.Zip(emotes))
        {
            if (dropdown.Exists())
            {
                dropdown.EmoteTypeSelectionChanged -= emote.TypeChanged;
            }
        }
    }

    private void changeType(EmoteSlot emote, string type)
    {
        var offered = emotesDataProvider.GetOwnedEmotesForType(type);
        emote.Offered.SetData(offered);

        if (emote.Selected.Selected is not { } selected || !offered.Contains(selected))
        {
            emote.Selected.Selected = offered.FirstOrDefault();
        }
    }

    /// <summary>One of the places from which the player speaks.</summary>
    /// <param name="index">From 0.</param>
    private sealed class EmoteSlot(int index)
    {
        public int Index => index;

        public ListData<string> Types { get; } = new([]);

        public SelectedData<string> Type { get; } = new();

        public ListData<ArchetypeComponent> Offered { get; } = new([]);

        public SelectedData<ArchetypeComponent> Selected { get; } = new();

        public Action<string>? TypeChanged { get; set; }
    }
}
