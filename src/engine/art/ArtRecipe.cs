using System.Text;

namespace vrk.engine.art;

/// <summary>All that a picture follows from: the same recipe gives the same picture, on every machine.</summary>
/// <param name="Second">A card of several colours runs from the first to the second.</param>
/// <param name="Shows">What it shows, in words: the first that a painter knows counts. Without one it is drawn by lot.</param>
/// <param name="IsAlone">Only the figure, without the land that it stands in: for units and the like that stand on a board.</param>
public readonly record struct ArtRecipe(
    ulong Seed, ArtKind Kind, ArtColors First, ArtColors? Second = null, string Shows = "", bool IsAlone = false)
{
    /// <summary>Whether the picture is full; otherwise one sees what lies behind it.</summary>
    internal bool HasGround => !IsAlone && Kind is not (ArtKind.Totem or ArtKind.Pack or ArtKind.Chest);

    internal string[] Words => Shows.ToLowerInvariant().Split([' ', '-'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The seed that belongs to a name.</summary>
    public static ulong SeedOf(string name)
    {
        var hash = 0xCBF29CE484222325;

        foreach (var part in Encoding.UTF8.GetBytes(name))
        {
            hash = (hash ^ part) * 0x100000001B3;
        }

        return hash;
    }
}
