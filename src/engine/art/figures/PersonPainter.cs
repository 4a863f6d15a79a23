namespace vrk.engine.art.figures;

/// <summary>Persons are put together from a head, clothes and what they hold, each after their role.</summary>
internal static class PersonPainter
{
    private static readonly string[] roles = ["soldier", "warrior", "mage", "druid", "rogue"];

    public static bool IsPerson(string[] words) => words.Contains("human") || words.Any(roles.Contains);

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 20);
        var words = stage.Recipe.Words;

        if (!words.Any(roles.Contains))
        {
            words = [.. words, roles[random.Whole(0, roles.Length - 1)]];
        }

        var own = words.Except(roles);

        // Some are seen from afar, but not those who hold something of their own.
        if (stage.Kind != ArtKind.Avatar && (FigureBook.Standing.Knows(own) || (random.Chance(0.3f) && !FigureBook.Held.Knows(own))))
        {
            FigurePainter.Paint(stage, FigureBook.Standing);
            return;
        }

        var clothes = FigureBook.Clothes.Find(words, ref random);
        var head = FigureBook.Heads.Find(words, ref random);
        var held = stage.Kind == ArtKind.Avatar ? Figure.Nothing : FigureBook.Held.Find(words, ref random);

        // What it holds may reach over the edge.
        var bust = new Figure([], [.. clothes.Plates, .. head.Plates], []);
        var place = stage.Kind == ArtKind.Avatar ? FigurePlace.Near(stage, bust, ref random) : FigurePlace.Standing(stage, bust, ref random);
        var person = new FigurePainter(stage, place);
        person.PaintGlow(held, bust);
        person.PaintPlates(clothes, ref random);
        person.PaintPlates(held, ref random);
        person.PaintPlates(head, ref random);
    }
}
