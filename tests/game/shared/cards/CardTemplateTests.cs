/*
 * Shows sample cards through the templates' SubscriptionProvider: a card is assigned to Data, and
 * the subscribers below it fill texts and icons. The constructor prepares game and canvas, make
 * copies a template and binds a sample to it, and shown, stones and find read the result from the
 * canvas. Besides the picture, the tests check what happens when a view that already shows a card
 * gets another one. Each test has its own instance, and so its own canvas.
 */
using SkiaSharp;
using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.tests.cards;

/// <summary>The templates that show cards, large and small.</summary>
public sealed class CardTemplateTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly Transform canvas;

    public CardTemplateTests()
    {
        game.Engine.Drawing.SetScreenSize(new Vector2(640, 320));
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var owner = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        owner.ReferenceHeight = 320;
        canvas = owner.Transform;
    }

    public void Dispose() => game.Dispose();

    /// <summary>A site of two colours and a unit with a long name, in full and at small size.</summary>
    [Fact]
    public void Picture_OfBothSizes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(640, 320));
        // From here the cards stand at -212, -12, 145 and 259, the large pair first.
        var x = -212;
        var site = new SampleCard
        {
            Title = "Gallows Moor", TypeLine = "Site", Rules = "At the start of your turn, play its <b>next</b> spell.", Image = "moor", Cost = 5, Health = 6,
            Rarity = Rarities.Legendary, Type = CardTypes.CardTypeA, Colors = [Colors.Shadow, Colors.Fire], Influence = [Colors.Shadow, Colors.Fire],
        };
        var unit = new SampleCard
        {
            Title = "Σιωπηλή φρουρός της Ανατολής", TypeLine = "ΜΟΝΑΔΑ", Image = "guard", Cost = 12, Strength = 10, Health = 7, Flavor = "Δεν είπε τίποτα.",
        };

        foreach (var template in new[] { "cards/Card", "cards/SmallCard" })
        {
            var scale = template == "cards/Card" ? 0.38f : 0.22f;
            make(template, x, scale, site);
            x += template == "cards/Card" ? 200 : 114;
            make(template, x, scale, unit);
            x += template == "cards/Card" ? 157 : 0;
        }

        // Lets the bound cards settle for a frame before they are painted.
        game.RunFrame();
        game.Engine.Drawing.Paint(surface.Canvas);
        using var image = surface.Snapshot();
        ImageCheck.Matches("cards", image);
    }

    /// <summary>Numbers that a card lacks take their stones away, and leave their room to the rules.</summary>
    [Fact]
    public void ViewThatGetsAnotherCard_KeepsNothingOfTheFirst()
    {
        var card = make("cards/Card", 0, 0.4f, new SampleCard
        {
            Title = "Guard", Cost = 3, Strength = 3, Armor = 2, Rules = "Draw a card.", Flavor = "It was the last one.", Premium = true,
        });
        game.RunFrame();
        // The order is ordinal, so digits come before letters. The two threes are cost and
        // strength; the 2 is the armor.
        Assert.Equal(["2", "3", "3", "Draw a card.", "Guard", "It was the last one."], shown());
        // Strength and armor are set and health is not, so two of the three kinds of stone are on.
        Assert.Equal(2, stones().Count(static stone => stone.ActiveAndEnabled));
        // Both values are taken before the card is exchanged, since the same components show the
        // next one.
        var (low, gold) = (find("Draw a card.").Transform.Position.Y, find("Guard").Tint);

        card.Data = new SampleCard { Title = "Stone", Type = CardTypes.Power, Colors = [Colors.Fire], Rules = "Draw a card." }.Make();
        game.RunFrame();

        // Less-than sorts before the letters in ordinal order. None of the first card's numbers is
        // left, nor its flavor.
        Assert.Equal(["<img=Fire-stone/>", "Draw a card.", "Stone"], shown());
        Assert.DoesNotContain(stones(), static stone => stone.ActiveAndEnabled);
        // Y grows upward: with the stones gone the rules sit lower than before.
        Assert.True(find("Draw a card.").Transform.Position.Y < low);
        // The first card was premium and the second is not, so the tint of the title must have
        // been set back.
        Assert.NotEqual(gold, find("Stone").Tint);
    }

    [Fact]
    public void Flavor_StandsBelowTheRules_WhereThereIsRoom()
    {
        var sample = new SampleCard { Rules = "Draw a card.", Flavor = "It was the last one." };
        var card = make("cards/Card", 0, 0.4f, sample);
        game.RunFrame();
        Assert.True(find("It was the last one.").Transform.Position.Y < find("Draw a card.").Transform.Position.Y);

        sample.Rules = string.Join(' ', Enumerable.Repeat("Draw a card.", 30));
        // The changed sample is made into a card again and assigned. No frame follows, so the
        // check below needs the view to follow at once.
        card.Data = sample.Make();

        // The sample names no cost, which shows as 0. The flavor has given way to the long rules.
        Assert.Equal(["0", sample.Rules], shown());
    }

    /// <summary>
    /// Finds inactive texts too, and throws if none has exactly this value.
    /// </summary>
    private Text find(string value) => all<Text>().First(text => text.Value == value);

    /// <summary>All words of the card that can be read.</summary>
    private IEnumerable<string> shown() => all<Text>()
        .Where(static text => text.ActiveAndEnabled && text.Value.Length > 0 && text.GetComponent<Subscriber>().Exists())
        .Select(static text => text.Value)
        .Order(StringComparer.Ordinal);

    /// <summary>
    /// Includes stones that are switched off; the callers count the active ones.
    /// </summary>
    private List<Icon> stones() => all<Icon>().FindAll(static icon => icon.Symbol is "stone-blade" or "stone-heart" or "stone-shield");

    private List<T> all<T>()
        where T : Component
    {
        var found = new List<T>();
        canvas.Object.GetComponentsInChildren(found, includeInactive: true);
        return found;
    }

    /// <summary>
    /// Data comes last, when the copy already hangs below the canvas with its place and scale.
    /// </summary>
    private SubscriptionProvider make(string template, float x, float scale, SampleCard sample)
    {
        var card = game.Engine.Resources.Load<SubscriptionProvider>(template)!.Copy(canvas);
        card.Transform.LocalPosition = new Vector3(x, 0, 0);
        card.Transform.LocalScale = new Vector3(scale, scale, 1);
        card.Data = sample.Make();
        return card;
    }
}
