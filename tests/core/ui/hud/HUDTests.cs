/*
 * Turns a camera step by step and checks that the elements of its HUD keep their viewport position
 * and depth, also after a frame in which the camera was off.
 */
using vrk.core.ui.hud;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.ui.hud;

public sealed class HUDTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Each at the depth that it had at first, also after the hud was away.</summary>
    [Fact]
    public void Elements_KeepToTheirCorner_WhereverTheCameraLooks()
    {
        var camera = game.Build<Camera>(
            "<Camera near='0.5'/><HUD useLocalZ='false'/><Object position='0 0 5'><HUDElement anchor='top right'/></Object><Object position='0 0 2'><HUDElement anchor='left'/></Object>");
        var elements = game.All<HUDElement>();

        for (var turn = 0; turn < 4; turn++)
        {
            camera.Transform.Rotation = Rotations.About(Vector3.UnitY, 30 * turn);
            // Off for one frame at turn 2 only; in the other turns this changes nothing.
            camera.Object.SetActive(turn != 2);
            game.RunFrame();
            camera.Object.SetActive(true);
            game.RunFrame();
            // Top right is (1, 1) and left is (0, 0.5). The depths are 5 and 2 plus the near
            // distance of 0.5.
            Assert.Equal(
                [new Vector3(1, 1, 5.5f), new Vector3(0, 0.5f, 2.5f)], elements.Select(element => rounded(camera.WorldToViewport(element.Transform.Position))));
        }
    }

    private static Vector3 rounded(Vector3 point) => new(MathF.Round(point.X, 3), MathF.Round(point.Y, 3), MathF.Round(point.Z, 3));
}
