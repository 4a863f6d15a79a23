/*
 * Checks the small components that pass clicks, attribute data and direct calls on to an animator,
 * and one that starts a clip. The scenes are built from markup on a PressScreen, which also plays
 * the presses. Parameter names tie the parts together: the controller has to declare each name
 * that a component sets.
 */
using vrk.core.animation;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.tests.input.presses;
using vrk.engine.animation;

namespace vrk.core.tests.animation;

/// <summary>What tells the animator on its object of one thing.</summary>
public sealed class AnimatorFormsTests : IDisposable
{
    private readonly PressScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Animator_HearsOfClicks_Data_AndEvents()
    {
        screen.Card.Object.DestroyNow();
        var (ready, count, card) = (new AttributeDefinition<bool?>(1), new AttributeDefinition<int?>(42), new MutableAttributes());
        card.SetAttribute(count, 3);
        card.SetAttribute(ready, false);
        screen.Game.Build<Transform>("""
            <Canvas/><Object size="200 300"><Panel isTarget="true"/><SubscriptionProvider/>
              <Animator><Controller bools="Ready, On, Open" ints="42Value" triggers="42Changed, Go">
                <States><State name="A"/><State name="Clicked" when="Go"/><State name="Changed" when="42Changed"/></States>
              </Controller></Animator>
              <AnimateBool/><ToggleParameterBehaviour parameterName="Open" startsActive="true"/><TriggerOnClick triggerName="Go"/><AttributeTrigger attributeKey="42"/>
              <AnimateBoolWithAttribute propertyName="Ready"><attribute key="1"/></AnimateBoolWithAttribute>
            </Object>
            """);
        var animator = screen.Game.Find<Animator>();
        // The data wraps the card itself, so the later SetAttribute calls on it reach the animator
        // without a new assignment.
        animator.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new ArchetypeComponent(new ArchetypeID(Guid.Empty), card));
        screen.Game.RunFrames(3);
        // The first value of an attribute is no change: 42 already has the value 3, but the state
        // is still A. Open is true because of startsActive.
        Assert.Equal(("A", false, true), (animator.GetState().Name, animator.GetBool("Ready"), animator.GetBool("Open")));

        card.SetAttribute(ready, true);
        card.SetAttribute(count, 5);
        screen.Game.RunFrames(2);
        // Going from 3 to 5 sets the integer and also fires 42Changed, which leads to the state
        // Changed.
        Assert.Equal(("Changed", true, 5), (animator.GetState().Name, animator.GetBool("Ready"), animator.GetInteger("42Value")));
        screen.Play("du||");
        // Go is fired by TriggerOnClick, so the press must have arrived as a click on the panel.
        Assert.Equal("Clicked", animator.GetState().Name);

        animator.GetComponentOrThrow<AnimateBool>().Toggle("On");
        animator.GetComponentOrThrow<ToggleParameterBehaviour>().Toggle();
        // Toggle turns the present value round: On was false and becomes true, Open was true and
        // becomes false.
        Assert.Equal((true, false), (animator.GetBool("On"), animator.GetBool("Open")));
        animator.GetComponentOrThrow<AnimateBool>().SetOff("On");
        Assert.False(animator.GetBool("On"));
    }

    [Fact]
    public void OneOfSeveralClips_IsPlayed()
    {
        var player = screen.Game.Build<ClipPlayer>("""
            <ClipPlayer playsAtStart="false"><Clips>
              <AnimationClip><Tracks><Track path="" member="Transform.localPosition.x" keys="0 1, 9 1"/></Tracks></AnimationClip>
            </Clips></ClipPlayer><AnimationSpeedRandomizer/>
            """);
        screen.Game.RunFrames(2);
        // The player does not start by itself here, so the clip runs only because the
        // AnimationSpeedRandomizer beside it has started it.
        Assert.True(player.IsPlaying);
    }
}
