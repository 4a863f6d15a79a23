/*
 * Tests two loops that write a running time into the number _SafeTime of a piece's own material,
 * one by game time and one by real time. Each case builds a piece, runs 25 frames of a tenth of a
 * second, and reads the number back.
 */
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.rendering;

public sealed class ShaderTimeLoopTests
{
    /// <summary>After two and a half seconds of loops that last two.</summary>
    [Theory]
    [InlineData("ShaderTimeLoop", 1, 1, 0.25f)]
    [InlineData("ShaderTimeLoop", 4, 1, 1)]
    [InlineData("ShaderTimeLoop", 1, 0, 0)]
    [InlineData("ShaderUnscaledTimeLoop", 4, 0, 0.0625f)]
    public void Effect_HasATimeThatBeginsAnew(string loop, float loopTo, float gameSpeed, float expected)
    {
        using var game = new HeadlessGame();
        game.Write("Piece", $"""<Template size="10 10"><Panel/><{loop} duration="2" loopTo="{loopTo}"/></Template>""");
        game.Engine.Clock.Scale = gameSpeed;
        var piece = game.Engine.Resources.Load<Panel>("Piece")!.Copy();

        for (var i = 0; i < 25; i++)
        {
            game.RunFrame(0.1);
        }

        // Half a second into the second round is a quarter of the way: 0.25, and times a loopTo of
        // 4 it is 1. At game speed 0 the first loop stands still at 0, while the unscaled one runs
        // on and comes to 0.25 / 4 = 0.0625. The tolerance covers the rounding of the added
        // tenths.
        Assert.Equal(expected, piece.OwnMaterial.GetNumber("_SafeTime"), 0.001f);
    }
}
