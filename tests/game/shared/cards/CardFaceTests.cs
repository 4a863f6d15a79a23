/*
 * Fills the two card templates through the string properties of CardFace and checks what they
 * show, once as a picture and otherwise by reading the texts back. The constructor sets up a
 * canvas, make puts scaled copies of a template on it, and find and texts search whatever hangs
 * below it. The test runner builds a new instance for each test, so cards of one test are not
 * found by another, and Dispose ends that instance's game.
 */
using SkiaSharp;
using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.tests.cards;

public sealed class CardFaceTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly Transform canvas;

    public CardFaceTests()
    {
        // The reference height set on the canvas equals this screen height, so the positions and
        // scales given to make can be reckoned in pixels of the picture.
        game.Engine.Drawing.SetScreenSize(new Vector2(640, 320));
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var owner = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        owner.ReferenceHeight = 320;
        canvas = owner.Transform;
    }

    public void Dispose() => game.Dispose();

    /// <summary>A site of two colours and a colourless unit with a long name, in full and at small size.</summary>
    [Fact]
    public void Picture_OfBothSizes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(640, 320));
        // The four cards stand side by side at x = -212, -12, 145 and 259: 200 and 157 are added
        // after the large ones, 114 after the small site.
        var x = -212;

        foreach (var template in new[] { "cards/Card", "cards/SmallCard" })
        {
            var scale = template == "cards/Card" ? 0.38f : 0.22f;
            var site = make(template, x, scale);
            (site.Title, site.TypeLine, site.Rules, site.Image) = ("Gallows Moor", "SITE", "At the start of your turn, play its <b>next</b> spell.", "moor");
            (site.Cost, site.Health, site.Rarity, site.Kind) = ("5", "6", Rarities.Legendary, VisualCardTypes.CardTypeA);
            (site.FrameColors, site.Influence) = ([Colors.Shadow, Colors.Fire], [Colors.Shadow, Colors.Fire]);
            x += template == "cards/Card" ? 200 : 114;

            var unit = make(template, x, scale);
            (unit.Title, unit.TypeLine, unit.Image) = ("Σιωπηλή φρουρός της Ανατολής", "ΜΟΝΑΔΑ", "guard");
            (unit.Cost, unit.Strength, unit.Health, unit.Flavor) = ("12", "10", "?", "Δεν είπε τίποτα.");
            x += template == "cards/Card" ? 157 : 0;
        }

        game.Engine.Drawing.Paint(surface.Canvas);
        using var image = surface.Snapshot();
        ImageCheck.Matches("cards", image);
    }

    /// <summary>The rules text of a card without numbers in its corners has their room.</summary>
    [Fact]
    public void ValuesThatACardLacks_LeaveNothingBehind()
    {
        var card = make("cards/Card", 0, 0.4f);
        card.Rules = "Draw a card.";
        card.Strength = "3";
        var rules = find("Draw a card.");
        // Has to be read before Strength is emptied, because rules is the live component and its
        // size changes with the card.
        var narrow = ((RectTransform)rules.Transform).Size.Y;
        Assert.True(find("3").ActiveAndEnabled);

        card.Strength = "";

        // An emptied text may stay in the hierarchy, but it has to be switched off.
        Assert.DoesNotContain(texts(), text => text.Value == "" && text.ActiveAndEnabled);
        Assert.True(((RectTransform)rules.Transform).Size.Y > narrow);
    }

    [Fact]
    public void Flavor_StandsBelowTheRules_WhereThereIsRoom()
    {
        var card = make("cards/Card", 0, 0.4f);
        card.Rules = "Draw a card.";
        card.Flavor = "It was the last one.";
        Assert.Contains(texts(), text => text.Value.StartsWith("Draw a card.", StringComparison.Ordinal) && text.Value.Contains("It was the last one.", StringComparison.Ordinal));

        // Thirty sentences of 12 characters with 29 spaces make 389 characters, which leave no
        // room for the flavor.
        card.Rules = string.Join(' ', Enumerable.Repeat("Draw a card.", 30));

        // The flavor is joined to the rules in one Text, and find compares the whole value, so
        // this passes only if nothing was appended; otherwise First throws.
        Assert.True(find(card.Rules).ActiveAndEnabled);
    }

    private Text find(string value) => texts().First(text => text.Value == value);

    private List<Text> texts()
    {
        var found = new List<Text>();
        // Inactive texts are included because the tests ask for ActiveAndEnabled themselves.
        canvas.Object.GetComponentsInChildren(found, includeInactive: true);
        return found;
    }

    private CardFace make(string template, float x, float scale)
    {
        var card = game.Engine.Resources.Load<CardFace>(template)!.Copy(canvas);
        card.Transform.LocalPosition = new Vector3(x, 0, 0);
        card.Transform.LocalScale = new Vector3(scale, scale, 1);
        return card;
    }
}
