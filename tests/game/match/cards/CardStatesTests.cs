/*
 * Changes attributes of cards in an offline scene and checks what their views show some frames
 * later. Most tests copy a prefab onto the board, hand it a card's composition as Data, set
 * attributes and read the texts, icons or animator beneath it. Views catch up only while frames
 * run, so the local helpers run some before they read. The last test paints a card into a bitmap
 * instead and compares the bytes.
 */
using SkiaSharp;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.face;
using vantrel.cards.render;
using vantrel.match.cards;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.tests.cards;

/// <summary>What has happened to a card shows on each of its faces.</summary>
public sealed class CardStatesTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public CardStatesTests() => game.Engine.Drawing.DrawsStillsAtOnce = true;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Steps_ShowOnEveryFace()
    {
        game.Open("test/Cards");
        var states = game.Find<CardStates>();
        var unit = states.Cards[0];
        var (white, raised, lowered) = (Color.White, Color.Parse("#9BF0A8"), Color.Parse("#FF9A8A"));
        Assert.Equal([("2", white)], healths());

        states.Raise();
        Assert.Equal([("4", raised)], healths());
        states.Damage();
        // The color doesn't come from a comparison with the first number: 3 is more than the 2 at
        // the start and is still shown as lowered.
        Assert.Equal([("3", lowered)], healths());
        states.Raise();
        states.Damage();
        Assert.Equal([("2", white)], healths());

        // Exert works as a switch. The first call brings up the mark and the second takes it away.
        states.Exert();
        game.RunFrames(2);
        Assert.True(game.Find<Transform>("Mark").Object.ActiveInHierarchy);
        states.Exert();
        game.RunFrames(2);
        Assert.False(game.Find<Transform>("Mark").Object.ActiveInHierarchy);

        // Three faces, which all say the same.
        (string, Color)[] healths()
        {
            // Distinct folds equal pairs of text and color into one. A face that lagged behind
            // would leave a second pair, and the comparison with a single one would fail.
            game.RunFrames(2);
            var texts = game.All<HealthRenderer>().FindAll(shown => shown.Data == unit.Composition).ConvertAll(static shown => shown.GetComponent<Text>()!);
            Assert.Equal(3, texts.Count);
            return [.. texts.Select(static text => (text.Value, text.Tint)).Distinct()];
        }
    }

    /// <summary>Relics come and go that free spells of it.</summary>
    [Fact]
    public void Influence_HasNoColor_WhileItDoesNotCount()
    {
        game.Open("test/Cards");
        var spell = game.Find<AnimationMatchData>().Entities!.AddCard(
            null,
            VantrelAttributes.CardType.Factory(CardTypes.Spell),
            VantrelAttributes.ColorCost.Factory([Colors.Fire]),
            VantrelAttributes.StrippedPips.Factory(false));
        var view = game.Load<SubscriptionProvider>("cards/SmallCard").Copy(game.Find<Transform>("board"));
        view.Data = spell.Composition;

        // The last step goes back to false, so the sign has to return as well as vanish.
        foreach (var (isFree, sign) in new[] { (false, "Fire"), (true, "None"), (false, "Fire") })
        {
            spell.SetAttribute(VantrelAttributes.StrippedPips, isFree);
            game.RunFrames(2);
            Assert.Equal($"<img={sign}-pip/>", view.Object.GetComponentInChildren<CostPips>()!.GetComponent<Text>()!.Value);
        }
    }

    /// <summary>Views are kept for the next units.</summary>
    [Fact]
    public void ViewThatGetsAnotherUnit_ShowsItsKeyword_AndNoChange()
    {
        game.Open("test/Cards");
        var match = game.Find<AnimationMatchData>().Entities!;
        var view = game.Load<SubscriptionProvider>("match/Unit").Copy(game.Find<Transform>("board"));
        // ToArray runs the query once and makes two units, with health 3 and 4. Without it each
        // pass over the query would add further cards, and units[1] could not be the one that the
        // view shows.
        var units = Enumerable.Range(3, 2).Select(health => match.AddCard(
            null, VantrelAttributes.Health.Factory(health), VantrelAttributes.CardType.Factory(CardTypes.Unit),
            VantrelAttributes.KeywordList.Factory(["Deadly"]))).ToArray();

        foreach (var unit in units)
        {
            view.SetActive(true);
            // In the second round the view goes from a unit with health 3 to one with 4. That is
            // another unit and not a change, so the scale of the number must still be 1.
            view.Data = unit.Composition;
            game.RunFrames(3);
            Assert.True(find("badge").Object.ActiveInHierarchy);
            Assert.Equal(1, find("Health").LocalScale.X);
            view.SetActive(false);
            game.RunFrame();
        }

        view.SetActive(true);
        game.RunFrame();
        // Now the unit already shown changes from 4 to 7, and its number has to grow. This proves
        // that the check for 1 above doesn't pass merely because nothing ever moves.
        units[1].SetAttribute(VantrelAttributes.Health, 7);
        game.RunFrames(3);
        Assert.True(find("Health").LocalScale.X > 1);

        Transform find(string name)
        {
            var all = new List<Transform>();
            // Inactive objects are searched too, so a hidden badge is found and fails the check
            // for being active, instead of coming back as null.
            view.Object.GetComponentsInChildren(all, includeInactive: true);
            return all.Find(place => place.Name == name)!;
        }
    }

    /// <summary>Its icon is that of the sword it carries, and not everybody sees that its blade has another color.</summary>
    [Fact]
    public void UnitThatKillsWhomItHits_ShowsThat_BesideAnotherKeyword()
    {
        game.Open("test/Cards");
        var view = game.Load<SubscriptionProvider>("match/Unit").Copy(game.Find<Transform>("board"));
        var unit = game.Find<AnimationMatchData>().Entities!.AddCard(
            null, VantrelAttributes.Health.Factory(3), VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.KeywordList.Factory(["Deadly"]));
        view.Data = unit.Composition;
        Assert.Equal(["skull"], shown());

        // The new list replaces the old one. "Quickdraw" brings the sword, and "Deadly" must keep
        // its skull beside it.
        unit.SetAttribute(VantrelAttributes.KeywordList, ["Quickdraw", "Deadly"]);
        Assert.Equal(["sword", "skull"], shown());

        List<string> shown()
        {
            game.RunFrames(3);
            var icons = new List<Icon>();
            view.Object.GetComponentsInChildren(icons);
            // Other icons of the unit are dropped, so the lists above name only these two symbols.
            return icons.ConvertAll(static icon => icon.Symbol).FindAll(static symbol => symbol is "sword" or "skull");
        }
    }

    [Fact]
    public void UnitWithWings_StandsWhileItCannotFly()
    {
        game.Open("test/Cards");
        var view = game.Load<SubscriptionProvider>("match/Unit").Copy(game.Find<Transform>("board"));
        var unit = game.Find<AnimationMatchData>().Entities!.AddCard(
            null, VantrelAttributes.Health.Factory(3), VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.KeywordList.Factory(["Flying"]));
        view.Data = unit.Composition;
        Assert.True(flies());

        // The keyword "Flying" stays on the unit throughout. Only the list of suppressed effects
        // changes, and the animator has to follow it both ways.
        unit.SetAttribute(VantrelAttributes.SuppressEffectList, ["CannotFly"]);
        Assert.False(flies());
        unit.SetAttribute(VantrelAttributes.SuppressEffectList, []);
        Assert.True(flies());

        bool flies()
        {
            game.RunFrames(3);
            return view.Object.GetComponentInChildren<UnitAnimateKeywords>()!.GetComponent<Animator>()!.GetBool("Flying");
        }
    }

    /// <summary>Only a plan that is carried out before the player's eyes flares up.</summary>
    [Fact]
    public void PlansOfASite_LightTheirLamps()
    {
        game.Open("test/Cards");
        var match = game.Find<AnimationMatchData>().Entities!;
        ArchetypeID[] plans = [new(Guid.NewGuid()), new(Guid.NewGuid())];
        var site = match.AddCard(null, VantrelAttributes.CardType.Factory(CardTypes.CardTypeA), VantrelAttributes.ReferencedArchetypeIDs.Factory(plans));
        // The options used so far stand on an ability of the site and not on the site itself, so
        // the view must also notice changes there.
        var ability = match.AddAbility(site, VantrelAttributes.UsedOptions.Factory([0]));
        var view = game.Load<SubscriptionProvider>("match/Unit").Copy(game.Find<Transform>("board"));
        view.Data = site.Composition;
        game.RunFrames(5);
        // Two plans have three lamps. Option 0 was used before the view got the site, so its lamp
        // is lit without a glow.
        Assert.Equal([("lamp-lit", false), ("lamp-next", false), ("lamp-out", false)], lamps());

        ability.SetAttribute(VantrelAttributes.UsedOptions, [0, 1]);
        game.RunFrames(5);
        // Option 1 was added while the view showed the site, so the second lamp is lit and glows.
        // The first doesn't glow again, and the third moves from out to next.
        Assert.Equal([("lamp-lit", false), ("lamp-lit", true), ("lamp-next", false)], lamps());
        Assert.False(isGilded());

        site.SetAttribute(VantrelAttributes.UltimateCounters, 1);
        game.RunFrames(60);
        Assert.True(isGilded());

        // The edge must equal the gilded color exactly, so a shade on the way to it counts as not
        // gilded.
        bool isGilded() => view.Transform.Find("Body/Face/Rim")!.GetComponent<Panel>()!.Edge == Color.Parse("#E3AE4C");

        List<(string, bool)> lamps()
        {
            var all = new List<AnimateUsedOptionsCount>();
            view.Object.GetComponentsInChildren(all);
            return all.ConvertAll(static lamp => (lamp.Transform.Find("Lamp")!.GetComponent<Icon>()!.Symbol, lamp.Transform.Find("Glow")!.Object.ActiveSelf));
        }
    }

    [Fact]
    public void CardOfAMatch_LooksLikeThePrintedOne()
    {
        // The screen has the same size as the surface in draw, so the whole canvas lands in the
        // picture.
        game.Engine.Drawing.SetScreenSize(new Vector2(200, 280));
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 700;
        var face = game.Load<SubscriptionProvider>("cards/Card").Copy(canvas.Transform);
        var printed = new SampleCard { Title = "Guard", Cost = 3, Strength = 3, Health = 4, Flavor = "It was the last one.", Image = "unit/fire/guard" }.Make();

        // The second card is a match entity made from the attributes of the printed one. Both go
        // through the same face one after the other, so a difference can only come from the data
        // or from what the first card left behind.
        var pictures = new[] { printed.Composition!, new VantrelEntities().AddCard(null, [.. printed]).Composition! }.Select(draw).ToArray();
        Assert.Equal(pictures[0], pictures[1]);

        byte[] draw(DataComposition card)
        {
            face.Data = card;
            // The face needs a frame to take over its new data before it is painted.
            game.RunFrame();
            using var surface = SKSurface.Create(new SKImageInfo(200, 280));
            game.Engine.Drawing.Paint(surface.Canvas);
            using var image = surface.Snapshot();
            using var data = image.Encode(SKEncodedImageFormat.Png, 100);
            return data.ToArray();
        }
    }
}
