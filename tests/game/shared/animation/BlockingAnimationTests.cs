/*
 * Checks that tasks and commands wait for animations that block, and for how long. make() builds
 * an animation whose clip unblocks it after 0.4 seconds, and the CommandExecutor runs what waits
 * for it. Each test looks once while the clip must still be running and once when it must be over.
 */
using vantrel.animation;
using vrk.engine.animation;

namespace vantrel.tests.animation;

public sealed class BlockingAnimationTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly CommandExecutor executor;

    public BlockingAnimationTests() => executor = game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    /// <summary>A clip that switches its trigger off at its end plays the next time too.</summary>
    [Fact]
    public void TriggeredAnimation_IsWaitedFor_EachTime()
    {
        var animation = make("Intro");

        // The second round fails if the first leaves the trigger on or the animation unblocked
        // from the start.
        for (var i = 0; i < 2; i++)
        {
            var wait = executor.StartTask(animation.TriggerAndBlock());
            game.RunFrames(3);
            Assert.False(wait.IsEnded);
            game.RunFrames(20);
            Assert.True(wait.IsEnded);
        }
    }

    /// <summary>Letter case makes no difference, and what can't play holds nothing up.</summary>
    [Fact]
    public void AnimationsOfAnOccasion_AreWaitedForTogether()
    {
        // The only one to be waited for: its name differs from the command's just in case, and it
        // can play.
        make("genericintrocontext");
        // Switched off, so its clip would never come to the call that unblocks it.
        make("GenericIntroContext").SetActive(false);
        // Blocks and is never released, but belongs to another occasion, so the intro must end
        // regardless.
        make("Other").BlockAnimation();
        var intro = new PlayGenericIntroAnimation();
        executor.Execute(intro);
        game.RunFrames(3);
        Assert.False(intro.Completed);
        game.RunFrames(20);
        Assert.True(intro.Completed);
    }

    [Fact]
    public void AnimationThatNeverEnds_IsLeftAfterAWhile()
    {
        game.ExpectsErrors = true;
        // It has no animator and so no clip that could unblock it.
        var endless = game.Build<BlockingAnimation>(
            "<BlockingAnimation id='a'/><ContextualBlockingAnimations><AnimsByContext><AnimationsByContext context='Outro' animation='@a'/></AnimsByContext></ContextualBlockingAnimations>",
            "tag='ContextualBlockingAnimations'");
        var outro = new PlayContextualBlockingAnimations("Outro", 1);
        executor.Execute(outro);
        // 20 frames are less than the limit of one second, and the 15 after them go beyond it.
        game.RunFrames(20);
        Assert.False(outro.Completed);
        game.RunFrames(15);
        // The command gives up waiting, but the animation itself still blocks.
        Assert.True(outro.Completed && endless.Blocking);
        Assert.Single(game.Log, static entry => entry.Contains("were interrupted as a result of not completing after 1 seconds."));
    }

    /// <summary>
    /// At 0.4 seconds the clip makes two calls: one ends the blocking, the other clears Play, which
    /// brings the animator back to Rest. Without the second it would stay in Play, and the next
    /// trigger would start nothing.
    /// </summary>
    private TriggeredBlockingAnimation make(string occasion) => game.Build<TriggeredBlockingAnimation>(
        $"""
        <TriggeredBlockingAnimation id='a' triggerName='Play'/>
        <ContextualBlockingAnimations><AnimsByContext><AnimationsByContext context='{occasion}' animation='@a'/></AnimsByContext></ContextualBlockingAnimations>
        <Animator><Controller bools='Play'><States>
          <State name='Rest' when='not Play'/>
          <State name='Play' when='Play'><Clip length='0.4'><Calls><Call at='0.4' method='UnblockAnimation'/><Call at='0.4' method='ResetTrigger' argument='Play'/></Calls></Clip></State>
        </States></Controller></Animator>
        """,
        "tag='ContextualBlockingAnimations'");
}
