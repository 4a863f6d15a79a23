using vrk.core.data;

namespace vantrel.match.emotes;

/// <summary>Tells whether there are emotes of the selected type.</summary>
public sealed class EventsForValidEmoteTypeSelected : VersionedSubscriber<SelectedData<string>>
{
    [Authored]
    private SceneEvent<bool> onValidEmoteTypeSelected = new();

    /// <summary>The opposite of the other.</summary>
    [Authored]
    private SceneEvent<bool> onInvalidEmoteTypeSelected = new();

    protected override void dirtyUpdate()
    {
        var isValid = Model!.Selected is { } type && Finder.FindOrThrow<EmotesDataProvider>().EmoteTypes.Contains(type);
        onValidEmoteTypeSelected.Invoke(isValid);
        onInvalidEmoteTypeSelected.Invoke(!isValid);
    }
}
