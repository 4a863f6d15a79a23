using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ui.fields;

namespace vantrel.match.emotes;

/// <summary>Lets the player choose an emote, and hear it.</summary>
public sealed class EmoteSelectionDropdown : DataForDropdown<ArchetypeComponent>
{
    /// <inheritdoc cref="EmoteUtil.TruncatedString"/>
    [Authored]
    private int truncateLabelSize = 10;

    private VantrelEmoteProcessor emoteProcessor = null!;
    private ArchetypeID? cachedSelectedEmoteID;

    /// <summary>Nothing is heard when the screen opens.</summary>
    private bool initialized;

    /// <summary>The same emote is heard again when the player comes back to it.</summary>
    public void DefaultEmoteTypeSelected() => cachedSelectedEmoteID = null;

    protected override void start()
    {
        Finder.FindOrThrow(out emoteProcessor);
        base.start();
    }

    protected override string getListElementAsDropdownOption(int index) =>
        EmoteUtil.TruncatedString(phraseOf(Model!.List[index])?.DisplayText ?? "", truncateLabelSize);

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        var selected = Data!.GetOne<SelectedData<ArchetypeComponent>>().Selected;

        if (initialized && selected is not null && selected.ArchetypeID != cachedSelectedEmoteID && Model!.List.Contains(selected))
        {
            emoteProcessor.HandlePreviewEmote(phraseOf(selected)?.ID);
        }

        (cachedSelectedEmoteID, initialized) = (selected?.ArchetypeID, true);
    }

    private static vrk.core.localization.LocalizableText? phraseOf(ArchetypeComponent emote) => emote.GetAttribute(VantrelAttributes.EmoteLoc).Value;
}
