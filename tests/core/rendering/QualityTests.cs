/*
 * Tests two components that depend on the quality level. One shows the template listed for the
 * current level and changes it with the level; the other decides while it is built whether its
 * object stays active.
 */
using vrk.core.rendering;
using vrk.testing;

namespace vrk.core.tests.rendering;

public sealed class QualityTests
{
    [Fact]
    public void WhatIsShown_FollowsTheChosenQuality()
    {
        using var game = new HeadlessGame();
        game.Write("Much", "<Template/>");
        game.Engine.Drawing.QualityLevel = 0;
        var place = game.Build<LODObject>("<LODObject prefabs='none, Much'/><Object name='only to look at'/>");
        // The position in the list is the level: none at 0, Much at 1. The first 0 also shows that
        // the child already there is removed, and the last that the copy goes again. Select works
        // lazily and in order, so each level is set and counted before the next.
        Assert.Equal([0, 1, 0], new[] { 0, 1, 0 }.Select(level =>
        {
            game.Engine.Drawing.QualityLevel = level;
            game.RunFrames(2);
            return place.Transform.ChildCount;
        }));
    }

    [Theory]
    [InlineData(0, 0, "low")]
    [InlineData(1, 0, "high")]
    [InlineData(0, 1, "low high")]
    public void Part_IsLeftOutWhereItWouldBeTooMuch(int least, int most, string expected)
    {
        using var game = new HeadlessGame();
        var shown = new List<string>();

        foreach (var (level, name) in ((int, string)[])[(0, "low"), (1, "high")])
        {
            game.Engine.Drawing.QualityLevel = level;

            // No frame runs between building and looking, so the level has to be set before. With
            // least 1 and most 0 the object still shows at level 1: a maximum below the minimum
            // doesn't shut it out.
            if (game.Build<Transform>($"<Object name='{name}'><LODSubObject minimumQualityLevel='{least}' maximumQualityLevel='{most}'/></Object>")
                .Find(name)!.Object.ActiveSelf)
            {
                shown.Add(name);
            }
        }

        Assert.Equal(expected, string.Join(' ', shown));
    }
}
