/*
 * Writes an effect and a picture into the content folder, loads materials that use them from XML,
 * and checks the values that code reads, the pixels that are painted and the faults that are
 * reported. The constructor has to write these files before load() asks for a material that names
 * them.
 */
using SkiaSharp;
using vrk.engine.drawing;
using vrk.engine.tests.content;

namespace vrk.engine.tests.drawing;

/// <summary>Effects with parameters of their own, as content files give them.</summary>
public sealed class MaterialTests : ContentFixture
{
    /// <summary>
    /// With _share at 0 the cover shows alone, with 1 the shade alone, and values between mix the
    /// two.
    /// </summary>
    private const string effect = """
        uniform shader content;
        uniform shader cover;
        uniform float2 size;
        uniform float _share;
        uniform float4 shade;

        half4 main(float2 place) {
            return half4(mix(cover.eval(place).rgb, half3(shade.rgb), half(_share)), 1);
        }
        """;

    public MaterialTests()
    {
        Directory.CreateDirectory(Path.Combine(Game.Host.ContentFolder, "effects"));
        File.WriteAllText(Path.Combine(Game.Host.ContentFolder, "effects/cover.sksl"), effect);
        var (red, blue) = (new Color32(200, 0, 0), new Color32(0, 0, 200));
        // One row of four pixels: red on the left half, blue on the right, where colorAt(25) and
        // colorAt(75) look.
        File.WriteAllBytes(Path.Combine(Game.Host.ContentFolder, "halves.png"), Picture.Of([red, red, blue, blue], width: 4).ToPng());
    }

    [Fact]
    public void FileGivesAnyParameter_AndCodeReadsThem()
    {
        var material = load("""
            <Material effect="cover"><Values>
                <EffectValue name="_share" number="0.5"/><EffectValue name="shade" color="#00C800"/><EffectValue name="cover" picture="halves"/>
            </Values></Material>
            """);
        Assert.Equal((0.5f, Color.Parse("#00C800")), (material.GetNumber("_share"), material.GetColor("shade")));
        // Has tells what the material was given: the effect declares size, but the file sets no
        // value for it.
        Assert.Equal((true, true, false, false), (material.Has("_share"), material.Has("cover"), material.Has("size"), material.Has("amount")));

        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        Game.Engine.Drawing.SetScreenSize(new Vector2(100, 100));
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        var panel = SceneObject.WithRect("piece", canvas.Transform).AddComponent<Panel>();
        ((RectTransform)panel.Transform).SizeDelta = new Vector2(1920, 1920);
        panel.Material = material;
        // Half of 200 from the cover and half of the shade's 200 make 100 each, or 64 in hex.
        Assert.Equal(("#ff646400", "#ff006464"), (colorAt(25), colorAt(75)));

        // A piece that has a value to itself leaves the others as they are.
        panel.OwnMaterial.Set("_share", 1f);
        Assert.Equal("#ff00c800", colorAt(25));
        // OwnMaterial has set 1 for the panel alone, so the loaded material keeps the 0.5 of its
        // file.
        Assert.Equal(0.5f, material.GetNumber("_share"));

        // So has a copy of it.
        var copy = panel.Copy();
        // Set after the copying, so the copy must keep the 1 that it took over.
        panel.OwnMaterial.Set("_share", 0f);
        Assert.Equal(1, copy.Material!.GetNumber("_share"));

        // Paints anew at each call, and so shows the values set just before.
        string colorAt(int x)
        {
            Game.Engine.Drawing.Paint(surface.Canvas);
            using var image = surface.Snapshot();
            using var pixels = image.PeekPixels();
            return pixels.GetPixelColor(x, 50).ToString();
        }
    }

    [Fact]
    public void ValueThatTheEffectDoesNotTake_IsAFault()
    {
        Game.ExpectsErrors = true;
        load("""<Material effect="cover" amount="1"><Values><EffectValue name="shede" color="#00C800"/></Values></Material>""");
        // The name shede is close enough to shade for a suggestion, while amount resembles no
        // parameter.
        Assert.Equal(
            ["M.xml:1: The effect \"cover\" has no parameter \"amount\".", "M.xml:1: The effect \"cover\" has no parameter \"shede\". Did you mean \"shade\"?"],
            Faults);
    }

    private Material load(string text)
    {
        Write("M", text);
        return Game.Engine.Resources.Load<Material>("M")!;
    }
}
