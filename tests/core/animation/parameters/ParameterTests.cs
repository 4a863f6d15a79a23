/*
 * Checks the components that set animator parameters from input, from enabling and disabling, from
 * events and from a position. Each test builds an animator with its components from markup, runs
 * frames on the game that PressScreen holds, and reads the parameters back. For input, act turns a
 * short word into a device action, and the frame that follows lets the components notice it. A
 * value is therefore read only after the frame of its step.
 */
using vrk.core.animation.parameters;
using vrk.core.input.gestures;
using vrk.core.tests.input.presses;
using vrk.engine.animation;
using vrk.testing;

namespace vrk.core.tests.animation.parameters;

public sealed class ParameterTests : IDisposable
{
    private readonly PressScreen screen = new();

    /// <summary>
    /// The touch manager gets a frame of its own before a test builds anything.
    /// </summary>
    public ParameterTests()
    {
        screen.Presses.Object.AddComponent<MultitouchInputManager>();
        screen.Game.RunFrame();
    }

    public void Dispose() => screen.Dispose();

    /// <summary>What the player does, a frame for each step, and the bool after it. Keys go by their letter; M is the mouse, 1 to 4 are fingers.</summary>
    [Theory]
    [InlineData("ToggleParameterOnAnyTap", "+M -M .", "0 1 0")]
    [InlineData("ToggleParameterOnKeyPress keyCombination='A, S'", "+A -A +A +S -S -A", "0 0 0 0 1 1")]
    [InlineData("ToggleParameterOnPress", "+M -M +1", "1 0 1")]
    [InlineData("MouseButtonFilter mouseFlags='left'/><ToggleParameterOnPress", "+M +1 -1", "1 1 1")]
    [InlineData("FilterPressByTouch/><ToggleParameterOnPress", "+M +1 -M", "0 1 1")]
    [InlineData("ToggleParameterOnTap tapCount='2'", "+1 +2 -1 -2", "0 0 1 1")]
    [InlineData("ToggleParameterOnTap tapCount='2'", "+1 +2 +3 -1 -2 -3", "0 0 0 0 0 0")]
    [InlineData("ToggleParameterOnTap tapCount='2'", "+1 +2 wait -1", "0 0 0 0")]
    [InlineData("SetAnimatorBoolOnDisable valueToSet='true'", ". off", "0 1")]
    [InlineData("SetAnimatorBoolOnEnable valueToSet='true'", ".", "1")]
    public void Bool_FollowsWhatHappens(string component, string steps, string expected)
    {
        // A case may close its tag and open another, as in "MouseButtonFilter
        // mouseFlags='left'/><ToggleParameterOnPress", which puts a filter before the toggle. The
        // parameter name then goes to the last component.
        var animator = screen.Game.Build<Animator>(
            $"<Animator><Controller bools='On'><States><State name='A'/></States></Controller></Animator><{component} parameterName='On'/>");
        // The components get a frame before the first step, so that step already meets a running
        // animator.
        screen.Game.RunFrame();
        var values = new List<string>();

        foreach (var step in steps.Split(' '))
        {
            act(animator, step);
            // A "wait" is one frame that lasts 2 instead of the usual time, which makes the tap
            // too slow to count. Without it, "+1 +2 -1 -2" switches the bool at the first finger
            // lifted, and the second one does not switch it back.
            screen.Game.RunFrame(step == "wait" ? 2 : HeadlessGame.FrameTime);
            values.Add(animator.GetBool("On") ? "1" : "0");
        }

        Assert.Equal(expected, string.Join(' ', values));
    }

    /// <summary>By its name, whatever kind it is.</summary>
    [Fact]
    public void Events_SetAnyParameter()
    {
        var animator = screen.Game.Build<Animator>("""
            <Animator><Controller bools="On, Near, Over, Up" floats="Speed" triggers="Go, Come"><States><State name="A"/><State name="B" when="Go"/></States></Controller></Animator>
            <SetAnimationFloatOnStart parameterName="Speed" newValue="3"/><SetAnyAnimParam/><TriggerOnEvent parameterName="On"/><TriggerOnAwake parameterName="Come"/>
            <BroadcastStringToAnimators receivers="@self" arguement="Go"/><Object id="self"/>
            <SetAnimatorBoolsFromGlobalPosition><ParametersForBounds><BoolForBounds parameterName="Near" size="2 2 2"/></ParametersForBounds></SetAnimatorBoolsFromGlobalPosition>
            """);
        // The start value of Speed and the first look at the position need this frame. The
        // animator stands at the origin, inside the bounds of size 2, so Near is true until it
        // moves to x 5.
        screen.Game.RunFrame();
        Assert.Equal((3f, true), (animator.GetFloat("Speed"), animator.GetBool("Near")));
        animator.Transform.Position = new Vector3(5, 0, 0);
        // The value arrives as text, and the parameter is the one named on the component.
        // SetAnyAnimParam takes the name with each call instead.
        animator.GetComponentOrThrow<TriggerOnEvent>().SetBool("True");
        animator.GetComponentOrThrow<SetAnyAnimParam>().Event_ToggleBoolValue("Over");
        screen.Game.RunFrame();
        Assert.Equal((true, true, false), (animator.GetBool("On"), animator.GetBool("Over"), animator.GetBool("Near")));

        // State B is entered when Go is triggered, so the state's name proves that the trigger
        // arrived.
        animator.GetComponentOrThrow<SetAnyAnimParam>().Event_SetTrigger("Go");
        screen.Game.RunFrame();
        Assert.Equal("B", animator.GetState().Name);
    }

    [Fact]
    public void AnimatorWithoutTheParameter_IsLeftInPeace()
    {
        // Neither component names a parameter that this controller has. The log must stay empty,
        // warnings included.
        screen.Game.Build<Animator>("<Animator><Controller><States><State name='A'/></States></Controller></Animator><DiceRoll/><ToggleParameterOnAnyTap/>");
        screen.Game.RunFrames(2);
        Assert.Empty(screen.Game.Log);
    }

    /// <summary>
    /// The order of the cases matters. "+M" would also fit the pattern for keys, and a digit would
    /// be parsed as the number of a key, so mouse and fingers come first. A step such as "." or
    /// "wait" fits no case and leaves the devices alone.
    /// </summary>
    private void act(Animator animator, string step)
    {
        var devices = screen.Game.Host.Devices;

        switch (step)
        {
            case "+M": devices.Press(PointerButton.Left); break;
            case "-M": devices.Release(PointerButton.Left); break;
            case "off": animator.Object.SetActive(false); break;
            // Each finger has its own place, 10 apart: finger 2 touches at (20, 20). The digit's
            // character serves as the finger's id, so the same digit ends the touch it began.
            case [var how, >= '1' and <= '9' and var finger]: devices.Touch(
                finger, how == '+' ? TouchPhase.Began : TouchPhase.Ended, new Vector2(10 * (finger - '0'), 20)); break;
            case ['+', var key]: devices.Press(Enum.Parse<Key>([key])); break;
            case ['-', var key]: devices.Release(Enum.Parse<Key>([key])); break;
        }
    }
}
