/*
 * Sets a hint type and strength on a small view built from markup and checks which animator bools
 * are true two frames later: the one expected, or none.
 */
using vantrel.cards;
using vantrel.match.hints;
using vantrel.match.state;
using vrk.core.match.selection.messages;
using vrk.engine.animation;

namespace vantrel.match.tests.hints;

public sealed class HintTests
{
    /// <summary>
    /// The strength can outweigh the type: Unselect gives unselectHint with Super but weakHint with
    /// Depleted.
    /// </summary>
    [Theory]
    [InlineData(MatchHint.NONE, TargetStrength.Super, null)]
    [InlineData(MatchHint.Select, TargetStrength.Super, "strongHint")]
    [InlineData(MatchHint.Unselect, TargetStrength.Super, "unselectHint")]
    [InlineData(MatchHint.Unselect, TargetStrength.Depleted, "weakHint")]
    [InlineData(MatchHint.Select, TargetStrength.Negative, "negativeHint")]
    [InlineData(MatchHint.Select, TargetStrength.ForcedAttacker, "forcedAttack")]
    [InlineData(MatchHint.Select, TargetStrength.CanAutoSelect, null)]
    public void Animator_HearsOfOneHintAtMost(MatchHint type, TargetStrength strength, string? expected)
    {
        using var game = new HeadlessGame();
        // Two bools start out true, so the cases also show that hints left from before are
        // switched off.
        var view = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider/><AnimateHintState animator="@animator"/>
            <Animator id="animator"><Controller bools="negativeHint = true, weakHint, strongHint = true, forcedAttack, unselectHint"/></Animator>
            """);
        view.Data = new VantrelEntities().AddCard(null).Composition;
        var hint = view.GetComponent<AnimateHintState>()!;
        (hint.HintType, hint.HintStrength) = (type, strength);
        game.RunFrames(2);

        var animator = view.GetComponent<Animator>()!;
        // All true bools are joined, so a second one would make the text differ, as in "strongHint
        // unselectHint".
        Assert.Equal(expected ?? "", string.Join(' ', animator.Parameters.Select(static parameter => parameter.Name).Where(animator.GetBool)));
    }
}
