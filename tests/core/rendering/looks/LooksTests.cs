/*
 * Builds small scenes from markup in a headless game, runs frames and checks what three visual
 * components make of them: a billboard that follows a turning object, a camera with a coloured
 * curtain, and a panel whose material learns its place on the screen. The components do their work
 * within frames, so each check comes after at least one.
 */
using vrk.core.rendering.looks;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.rendering.looks;

public sealed class LooksTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>However the table is turned.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(80)]
    [InlineData(170)]
    [InlineData(265)]
    public void SignOnATurningTable_ShowsOneOfItsSidesToTheViewer(float angle)
    {
        var table = game.Build<Transform>("<Object><PlanarBillboard referenceObject='@table'/></Object><Object id='table'/>");
        table.Find("table")!.Rotation = Rotations.About(Vector3.UnitY, angle);
        var sign = game.Find<PlanarBillboard>();
        game.RunFrames(60);
        // Both vectors have length one, so the product is the cosine of the angle between them:
        // 0.8 lets the sign be about 37 degrees off.
        Assert.InRange(Vector3.Dot(sign.Transform.Forward, Vector3.UnitZ), 0.8f, 1);
    }

    [Fact]
    public void CameraThatBeginsBehindItsCurtain_ShowsAllOnceThatIsOpen()
    {
        var camera = game.Build<FadableCamera>("<Camera/><FadableCamera coverPercent='0.5' coverColor='#FF0000'/>");
        game.RunFrame();
        var curtain = Assert.Single(game.All<Panel>());
        Assert.Equal(new Color(1, 0, 0, 0.5f), curtain.Top);

        camera.CoverColor = new Color(0, 0, 1, 0.8f);
        game.RunFrame();
        // Alpha is the colour's own alpha times the percentage: 0.8 × 0.5 = 0.4.
        Assert.Equal(new Color(0, 0, 1, 0.4f), curtain.Top);

        camera.CoverPercent = 0;
        game.RunFrame();
        Assert.False(curtain.ActiveAndEnabled);
    }

    [Fact]
    public void Picture_KnowsWhichPartOfTheScreenItCovers()
    {
        game.Host.Screen.Size = new Vector2(1600, 900);
        game.Build<Canvas>("<Canvas referenceHeight='900'/><Object size='800 225'><Panel/><RectTransformScreenUV/></Object>");
        game.RunFrames(2);
        // Holds left, bottom, width and height as shares of the screen: (1600 - 800) / 2 / 1600 =
        // 0.25, (900 - 225) / 2 / 900 = 0.375, 800 / 1600 = 0.5 and 225 / 900 = 0.25.
        Assert.Equal(new Color(0.25f, 0.375f, 0.5f, 0.25f), game.Find<Panel>().OwnMaterial.GetColor("screen"));
    }
}
