/*
 * Sets up one slot for each phrase that a player can say and ties it to the widgets on the screen.
 * Creation builds the slots and hands their lists to the providers, start subscribes the type
 * dropdowns, and destruction unsubscribes them. Slot, provider and dropdown belong together by
 * index alone, so the authored arrays must be in the same order.
 */
using vantrel.match.emotes;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.looks.customizer;

/// <content>What players say in matches has lists of its own.</content>
public partial class PlaymatCustomizerController
{
    public const int EmoteSelectorCount = 6;

    [Authored]
    private SubscriptionProvider[] emoteTypeSelectorProviders = [];

    [Authored]
    private EmoteTypeSelectionDropdown[] emoteTypeSelectionDropdowns = [];

    [Authored]
    private SubscriptionProvider[] emoteSelectorProviders = [];

    private CustomizerEmotes emotes = null!;

    /// <summary>Nothing of another kind is selected beside the emotes, which have their own lists. The heading names them.</summary>
    private static DataComposition emotesModel() =>
        new(new SelectedData(new DataComposition(new BasicName(L.LT("looks.emotes")))));

    private void makeEmotes()
    {
        emotes = new CustomizerEmotes(EmoteSelectorCount, account, deckEditScene);

        foreach (var (i, slot) in emotes.Slots.Index())
        {
            give(emoteTypeSelectorProviders, i, "type selector", new DataComposition(slot.Types, slot.Type));
            give(emoteSelectorProviders, i, "selector", new DataComposition(slot.Offered, slot.Selected));
        }

        // A short array or an empty entry is logged, and the other slots are still filled.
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

    private void listenForEmotes()
    {
        // Zip ends with the shorter of the two, so a slot beyond the last dropdown gets no
        // listener and no message.
        foreach (var (dropdown, slot) in emoteTypeSelectionDropdowns.Zip(emotes.Slots))
        {
            dropdown.EmoteTypeSelectionChanged += slot.ChangeType;
        }
    }

    private void forgetEmotes()
    {
        foreach (var (dropdown, slot) in emoteTypeSelectionDropdowns.Zip(emotes.Slots))
        {
            // A dropdown may be destroyed before this component, and then there is nothing to
            // unsubscribe from.
            if (dropdown.Exists())
            {
                dropdown.EmoteTypeSelectionChanged -= slot.ChangeType;
            }
        }
    }
}
