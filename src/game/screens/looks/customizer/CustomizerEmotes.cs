using vantrel.cards.archetypes;
using vantrel.deckEditor;
using vantrel.decks.model;
using vantrel.match.emotes;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.looks.customizer;

/// <summary>The things that players say in matches. For each they choose a type first, then the words.</summary>
/// <param name="count">How many there are.</param>
/// <param name="account">Says them where no deck does.</param>
/// <param name="deckScene">Builds the deck for which they are chosen; null if they are for the account.</param>
internal sealed class CustomizerEmotes(int count, AccountComponent account, DeckEditScene? deckScene)
{
    private readonly EmotesDataProvider all = Finder.FindOrThrow<EmotesDataProvider>();

    public IReadOnlyList<Slot> Slots { get; } = [.. Enumerable.Range(0, count).Select(static _ => new Slot())];

    /// <summary>In the order of the slots; null where a deck leaves it to the account.</summary>
    public IEnumerable<ArchetypeComponent?> Chosen => Slots.Select(static slot => slot.Selected.Selected);

    public bool IsDifferent => !Chosen.SequenceEqual(findSaved());

    public ulong Version
    {
        get
        {
            var version = 0ul;

            for (var i = 0; i < Slots.Count; i++)
            {
                version += Slots[i].Selected.Version;
            }

            return version;
        }
    }

    /// <summary>Puts everything back to how it is saved.</summary>
    public void Reset()
    {
        // An empty type stands for what the account says from there.
        string[] types = deckScene.Exists() ? [.. all.EmoteTypes.Prepend("")] : [.. all.EmoteTypes];

        foreach (var (slot, saved) in Slots.Zip(findSaved()))
        {
            slot.Types.SetData(types);
            slot.Type.Selected = saved?.GetAttribute(VantrelAttributes.EmoteType).Value ?? "";
            slot.Offered.SetData(all.GetOwnedEmotesForType(slot.Type.Selected!));
            slot.Selected.Selected = saved;
        }
    }

    private ArchetypeComponent?[] findSaved()
    {
        var saved = new ArchetypeComponent?[count];

        if (deckScene.Exists())
        {
            var archetypes = Archetypes.Find();

            for (var i = 0; i < count; i++)
            {
                if (deckScene.Model.GetCosmeticsArchetypeList(DeckConstants.GetEmotePileName(i)) is [var id, ..]
                    && !archetypes.TryGetArchetype(id, out saved[i]))
                {
                    Log.Error($"Editing deck with invalid selected emote {id} in slot {i}.");
                }
            }

            return saved;
        }

        foreach (var (key, phrase) in account.GetAttribute(VantrelAttributes.EmotesOwned).Value ?? [])
        {
            if (EmotesDataProvider.GetEmoteSlotIndexFromKey(key) is var slot && slot >= 0 && slot < count)
            {
                saved[slot] = all.GetEmoteForLocKey(phrase);
            }
            else
            {
                Log.Warning($"Failed to get a valid emote slot index from key {key}; skipping.");
            }
        }

        return saved;
    }

    /// <summary>One of the places from which the player speaks.</summary>
    public sealed class Slot
    {
        public ListData<string> Types { get; } = new([]);

        public SelectedData<string> Type { get; } = new();

        public ListData<ArchetypeComponent> Offered { get; } = new([]);

        public SelectedData<ArchetypeComponent> Selected { get; } = new();

        /// <summary>Offers what there is of the type, and keeps what is said if it is among it.</summary>
        public void ChangeType(string type)
        {
            var offered = Finder.FindOrThrow<EmotesDataProvider>().GetOwnedEmotesForType(type);
            Offered.SetData(offered);

            if (Selected.Selected is not { } selected || !offered.Contains(selected))
            {
                Selected.Selected = offered.FirstOrDefault();
            }
        }
    }
}
