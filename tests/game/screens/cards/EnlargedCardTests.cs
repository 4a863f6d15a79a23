using System.Globalization;
using System.Xml.Linq;
using vantrel.cards.zoom;

namespace vantrel.tests.cards;

/// <summary>Walks through all templates of screens and dialogs. Matches enlarge their cards themselves.</summary>
public sealed class EnlargedCardTests
{
    /// <summary>Below this scale, the words of a card can't be read without pains.</summary>
    private const double legible = 0.6;

    /// <summary>
    /// What shows the whole card when it is pressed, heroes, whom players can look at among all that they have learned, and cards at which
    /// nobody can point, since they fly or hang on the pointer.
    /// </summary>
    private static readonly string[] others = ["CardControl", "HeroDataExtractor", "DraggingCardRenderer", "ArchetypeSelectEffect"];

    private static readonly HashSet<string> sources =
    [
        .. others,
        .. typeof(ScreenZoom).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(IMozSource))).Select(static type => type.Name),
    ];

    [Fact]
    public void EverySmallCard_CanBeLookedAtMoreClosely() => Assert.Empty(
        Directory.EnumerateFiles(Repository.Content, "*.xml", SearchOption.AllDirectories)
            .Select(static file => (File: file, Name: Path.GetRelativePath(Repository.Content, file).Replace('\\', '/')))
            .Where(static template => !isElsewhere(template.Name))
            .SelectMany(static template => XDocument.Load(template.File).Descendants()
                .Where(static element => isSmallCard(element) && !hasSource(element))
                .Select(card => $"{template.Name}: {card.Attribute("id")}")));

    private static bool isElsewhere(string template) =>
        template.Split('/')[0] is "cards" or "match" or "story" or "test"
        || template.StartsWith("scenes/test/", StringComparison.Ordinal)
        || template == "scenes/gallery.xml";

    private static bool isSmallCard(XElement element) =>
        (string?)element.Attribute("row") == "cards/Tile"
        || ((string?)element.Attribute("template") is "cards/Card" or "cards/SmallCard"
            && element.AncestorsAndSelf().Aggregate(1.0, static (scale, around) => scale * scaleOf(around)) < legible);

    private static double scaleOf(XElement element) =>
        double.TryParse((string?)element.Attribute("scale"), CultureInfo.InvariantCulture, out var scale) ? scale : 1;

    private static bool hasSource(XElement card) =>
        card.Elements().Concat(card.Ancestors().SelectMany(static around => around.Elements()))
            .Any(static component => sources.Contains(component.Name.LocalName));
}
