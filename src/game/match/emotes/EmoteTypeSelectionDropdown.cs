using vrk.core.data;
using vrk.core.ui.fields;

namespace vantrel.match.emotes;

/// <summary>Lets the player choose of which type the emote of a place is. An empty one stands for what it says now.</summary>
public sealed class EmoteTypeSelectionDropdown : DataForDropdown<string>
{
    /// <summary>What the place says now.</summary>
    [Authored]
    private AccountEmoteSlotTextRenderer defaultEmote = null!;

    /// <summary>Has the emotes of the type.</summary>
    [Authored]
    private EmoteSelectionDropdown selectionDropdown = null!;

    private VantrelEmoteProcessor emoteProcessor = null!;
    private int? cachedSelectedTypeIndex;

    /// <summary>The player has chosen a type.</summary>
    public event Action<string>? EmoteTypeSelectionChanged;

    protected override void start()
    {
        Finder.FindOrThrow(out emoteProcessor);
        base.start();
    }

    protected override string getListElementAsDropdownOption(int index) =>
        Model!.List[index] is { Length: > 0 } type ? $"emote.{type}.label" : "emote.default.label";

    protected override void onDropdownSelectionChanged(int index) => EmoteTypeSelectionChanged?.Invoke(Model!.List[index]);

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        var index = Model!.List.IndexOf(Data!.GetOne<SelectedData<string>>().Selected!);

        // Only decks can leave the place as it is.
        if (index == 0 && Model.List[0].Length == 0 && cachedSelectedTypeIndex is { } before && before != index)
        {
            emoteProcessor.HandlePreviewEmote(defaultEmote.EmoteLoc);
            selectionDropdown.DefaultEmoteTypeSelected();
        }

        cachedSelectedTypeIndex = index;
    }
}
