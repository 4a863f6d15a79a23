namespace vantrel.navigation;

/// <summary>Which page of the profile is open, or will be when the player gets there.</summary>
public sealed class ProfilePage : Component, IVersionedModel
{
    /// <summary>The first one if null.</summary>
    public string? Open
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Version++;
            }
        }
    }

    public ulong Version { get; private set; } = 1;

    public static ProfilePage Find() => Finder.FindOrThrow<ProfilePage>();
}
