namespace vantrel.decks.edit;

/// <summary>The picture that the player sees on the deck.</summary>
public sealed class SelectedAvatarDataComponent : ImageLookup
{
    public string? SelectedAvatarName
    {
        get;
        set => change(ref field, value);
    }

    protected override string? imageName() => SelectedAvatarName;
}
