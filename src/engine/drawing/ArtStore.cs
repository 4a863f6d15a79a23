using SkiaSharp;
using vrk.engine.art;

namespace vrk.engine.drawing;

/// <summary>The art that is shown. It stays over a restart of the game, as workers may be drawing some.</summary>
internal sealed class ArtStore : IDisposable
{
    /// <summary>Goes into the names of the kept files. Raise it whenever the same recipe gives another picture.</summary>
    private const int version = 5;

    private static readonly PerGame<ArtStore> store = new(static () => new ArtStore(Engine.Current), outlivesRestart: true);

    private readonly PictureStore<(ArtRecipe Recipe, SKSizeI Size)> pictures;

    private ArtStore(Engine game) => pictures = new(game, "art", mostBytes: 96L << 20, mostFileBytes: 256L << 20);

    public static ArtStore Current => store.Value;

    /// <summary>The picture if it is there. Otherwise it is on its way, and the asker is drawn again when it has come.</summary>
    /// <param name="recipe">What it shows.</param>
    /// <param name="size">In pixels.</param>
    /// <param name="asker">Who needs it.</param>
    /// <param name="isInSight">Whether the player looks at where it belongs.</param>
    /// <param name="coming">The picture if it isn't there: the asker will be told.</param>
    /// <returns>Meanwhile the picture in another size; null if there is none either.</returns>
    public SKImage? Get(ArtRecipe recipe, SKSizeI size, Visual asker, bool isInSight, out KeptPicture? coming)
    {
        var picture = Prepare(recipe, size, isInSight);

        if (picture.State != PictureState.Coming)
        {
            coming = null;
            return picture.Pixels;
        }

        picture.Askers.Add(asker);
        coming = picture;
        return otherSize(recipe);
    }

    /// <summary>The picture, which is on its way if it isn't there.</summary>
    public KeptPicture Prepare(ArtRecipe recipe, SKSizeI size, bool isInSight = true)
    {
        var picture = pictures.Get((recipe, size), nameOf, isInSight);

        if (picture.State == PictureState.New)
        {
            pictures.Fetch(picture, painterOf(recipe, size));
        }

        return picture;
    }

    /// <inheritdoc cref="PictureStore{TKey}.BeginScreen"/>
    public void BeginScreen() => pictures.BeginScreen();

    public void Dispose() => pictures.Dispose();

    private SKImage? otherSize(ArtRecipe recipe)
    {
        foreach (var (key, picture) in pictures.All)
        {
            if (key.Recipe == recipe && picture.Pixels is not null)
            {
                return picture.Pixels;
            }
        }

        return null;
    }

    /// <summary>In a method of its own, since pictures that are there are asked for in every frame.</summary>
    private static Func<SKImage> painterOf(ArtRecipe recipe, SKSizeI size) => () => ArtPainter.Image(recipe, size.Width, size.Height);

    private static string nameOf((ArtRecipe Recipe, SKSizeI Size) key)
    {
        var (recipe, size) = key;
        return string.Create(
            System.Globalization.CultureInfo.InvariantCulture,
            $"{recipe.Kind}-{recipe.Seed:x16}-{ArtRecipe.SeedOf(recipe.Shows):x16}-{(uint)recipe.First.Main:x8}{(uint)(recipe.Second?.Main ?? default):x8}-{size.Width}x{size.Height}{(recipe.IsAlone ? "-alone" : "")}-{version}.{(recipe.HasGround ? "jpg" : "webp")}")
            .ToLowerInvariant();
    }
}
