namespace vrk.engine.art.lands;

/// <summary>The places that there are.</summary>
internal static class Places
{
    private static readonly Place[] all =
    [
        new("city", CityPainter.Paint, new(-0.05f, 0.3f), 0.17f, 0.62f, IsEclipsed: true),
        new("sea", ShorePainter.Paint, new(0, 0.36f), 0.27f, 0.74f, IsEclipsed: true),
        new("arena", ArenaPainter.Paint, new(0, 0.27f), 0.13f, IsEclipsed: true),
        new("forge", ForgePainter.Paint, new(0, 0.24f), 0.11f),
        new("isles", IslePainter.Paint, new(0.06f, 0.25f), 0.14f),
        new("woods", TrunkPainter.Paint, new(0, 0.28f), 0.13f),
        new("road", RoadPainter.Paint, new(-0.05f, 0.26f), 0.14f),
    ];

    /// <summary>The place that a picture shows: the first word that is one, else one by lot. None for other kinds of pictures.</summary>
    public static Place? Of(ArtRecipe recipe)
    {
        if (recipe.Kind != ArtKind.Place)
        {
            return null;
        }

        var called = recipe.Words.Select(static word => Array.Find(all, place => place.Name == word)).FirstOrDefault(static place => place is not null);
        return called ?? all[recipe.Seed % (ulong)all.Length];
    }
}
