using vrk.core.data;

namespace vrk.core.match;

/// <summary>Hands the match that the player sees to views that know nothing of what it is a match of.</summary>
public sealed class EntitiesProvider : DataProvider
{
    private Entities? entities;

    /// <summary>An error before the match is known.</summary>
    public Entities Entities => entities ?? throw new InvalidOperationException("EntitiesProvider not initialized.");

    public void Initialize(Entities shown)
    {
        entities = shown;
        Initialized = true;
        markDirty();
    }

    public void Clear()
    {
        entities = null;
        Initialized = false;
    }
}
