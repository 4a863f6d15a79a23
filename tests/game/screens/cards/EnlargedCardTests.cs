using System.Xml.Linq;
using vantrel.cards.zoom;

namespace vantrel.tests.cards;

/// <summary>Walks through all templates of screens and dialogs. Matches enlarge their cards themselves.</summary>
public sealed class EnlargedCardTests
{
    /// <summary>
    /// What has its words explained by something beside it, a button that shows heroes with all that they have learned, and cards at which nobody
    /// can point, since they fly or hang on the pointer.
    /// </summary>
    private static readonly string[] others =
    [
        "CardCell", "BestCard", "ZoomedCardPromptBehaviour", "TournamentViewHeroButton", "DraggingCardRenderer", "ArchetypeSelectEffect",
    ];

    private static readonly string[] cards = ["cards/Card", "cards/SmallCard", "cards/Stack", "cards/Tile", "cards/PictureTile"];

    private static readonly HashSet<string> large =
        [.. typeof(ScreenZoom).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(IMozSource))).Select(static type => type.Name)];

    private static readonly HashSet<string> sources = [.. others, .. large];

    private static readonly (string Name, XDocument File)[] templates =
    [
        .. Directory.EnumerateFiles(Repository.Content, "*.xml", SearchOption.AllDirectories)
            .Select(static file => (Name: Path.GetRelativePath(Repository.Content, file).Replace('\\', '/'), File: XDocument.Load(file))),
    ];

    /// <summary>Lists bring players to their rows.</summary>
    private static readonly HashSet<string> rows =
        [.. templates.SelectMany(static template => template.File.Descendants().Attributes("row")).Select(static row => $"{row.Value}.xml")];

    [Fact]
    public void EveryCard_CanBeLookedAtMoreClosely() => Assert.Empty(find(static element => isCard(element) && !hasSource(element)));

    /// <summary>Players who don't point have to get there. A <c>cards/Reach</c> is enough for that.</summary>
    [Fact]
    public void WhatPointersEnlarge_IsWithinReachOfKeys() =>
        Assert.Empty(find(static element => isSource(element) && (string?)element.Attribute("MOZBehavior") != "none" && !hasControl(element)));

    private static IEnumerable<string> find(Func<XElement, bool> isFault) =>
        from template in templates
        from element in template.File.Descendants().Where(isFault)
        where !isElsewhere(template.Name) && !(isSource(element) && rows.Contains(template.Name))
        select $"{template.Name}: {element.Attribute("id") ?? element.Parent?.Attribute("id")}";

    private static bool isElsewhere(string template) =>
        template.Split('/')[0] is "cards" or "match" or "story" or "test"
        || template.StartsWith("scenes/test/", StringComparison.Ordinal)
        || template == "scenes/gallery.xml";

    private static bool isCard(XElement element) =>
        element.Name.LocalName == "TileCardRenderer" || cards.Contains((string?)element.Attribute("row") ?? (string?)element.Attribute("template"));

    private static bool hasSource(XElement card) =>
        card.Elements().Concat(card.Ancestors().SelectMany(static around => around.Elements()))
            .Any(static component => sources.Contains(component.Name.LocalName));

    private static bool isSource(XElement element) => large.Contains(element.Name.LocalName);

    /// <summary>On its own object, around or in it.</summary>
    private static bool hasControl(XElement source) => source.Ancestors().Any(static around => around.Elements().Any(isControl) || isMadeOfControl(around))
        || source.Parent!.Descendants().Any(static part => isControl(part) || isMadeOfControl(part));

    private static bool isControl(XElement part) => part.Name.LocalName is "Selectable" or "Button" or "Toggle";

    private static bool isMadeOfControl(XElement part) =>
        Array.Find(templates, template => template.Name == $"{part.Attribute("template")?.Value}.xml").File?.Root!.DescendantsAndSelf()
            .Any(static inner => isControl(inner) || isMadeOfControl(inner)) == true;
}
